#include "bosses/skills/ModuleBossSkillBase.h"

#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/abilities/DataBossAbility.h"
#include "engine/figures/FigureData.h"
#include "skills/casting/ModuleSkillBase.h"

ModuleBossSkillBase::ModuleBossSkillBase(ModuleSkillBase& module, const DataBossAbility& ability, IClone& clone, int beats)
    : module_(module), bossAbility_(ability), boss_(dynamic_cast<CloneDataBossUnit&>(clone)), beats_(beats) {}

void ModuleBossSkillBase::BeginCast() {
  if (!GameState::IsPlaying()) return CallbackController();
  nextBeat_ = 0;
  entry_.reset();
  entry_ = AnimationExecute();
  if (!entry_) return MakeUpBeats();

  entry_->OnEvent.Add(&module_, [this](TrackEntry& entry, const std::string& event) { SkillExecuteWithTrackEntry(entry, event); });
  const auto onOver = [this](TrackEntry& entry) {
    if (&entry == entry_.get()) MakeUpBeats();
  };
  entry_->OnEnd.Add(&module_, onOver);
  if (!entry_->IsLooping() || entry_->Clip()->events.empty()) entry_->OnComplete.Add(&module_, onOver);
}

TrackEntryPtr ModuleBossSkillBase::AnimationExecute() {
  UnitAnimationController& animation = *boss_.UnitAnimationController();
  bool plays = false;
  if (bossAbility_.animationSkill == Animation::Attack) {
    animation.attack = bossAbility_.animationName;
    plays = animation.AnimationAttackWithPriority();
  } else if (bossAbility_.animationSkill == Animation::Casting) {
    animation.casting = bossAbility_.animationName;
    plays = animation.AnimationCasting();
  }
  return plays ? animation.MainTrackEntry : nullptr;
}

void ModuleBossSkillBase::SkillExecuteWithTrackEntry(const TrackEntry& entry, const std::string& event) {
  if (&entry != entry_.get() || event != bossAbility_.nameEventTrigger || !IsBeatOwed()) return;
  // A blow may change the boss's pattern, and with it all its skills.
  const auto keptAlive = module_.shared_from_this();
  NextBeat();
}

void ModuleBossSkillBase::MakeUpBeats() {
  const auto keptAlive = module_.shared_from_this();
  while (IsBeatOwed()) NextBeat();
}

bool ModuleBossSkillBase::IsBeatOwed() const { return nextBeat_ < beats_ && IsCasting() && !boss_.BossUnit().IsUnitDieCheck(); }

void ModuleBossSkillBase::NextBeat() {
  const int beat = nextBeat_++;
  if (GameState::IsPlaying()) Beat(beat);
  if (beat + 1 == beats_) AfterLastBeat();
}

bool ModuleBossSkillBase::IsCasting() const { return boss_.BossSkillController().IsCasting(module_); }

void ModuleBossSkillBase::CallbackController() { boss_.BossSkillController().SkillExecuteCompletedCallback(module_); }
