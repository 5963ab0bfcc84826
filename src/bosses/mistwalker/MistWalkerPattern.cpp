/*
 * Picks the boss's casts and carries him from his first form to his second. CheckTriggerTime tests
 * the health trigger first and only then the timer for the extra spell, so the change of form wins
 * when both are due. `phase` decides the form, the choice of spells and the interval, and
 * `tricked` is the moment from which that interval counts. TransformSkill plays the change, and
 * TransformSetting then switches phase, animations and abilities together.
 */
#include "bosses/mistwalker/MistWalkerPattern.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/figures/UnitAnimationController.h"
#include "bosses/mistwalker/MistWalkerVFX.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/bosses/DataMistWalker.h"
#include "engine/figures/FigureData.h"

namespace {

// Seconds between two spells, in the first form and in the second.
constexpr float kSpellInterval = 5, kFinalChapterInterval = 15;
constexpr float kRetreatX = 10;

}  // namespace

MistWalkerPattern::MistWalkerPattern(const DataMistWalker& walker, MistWalkerVFX& effects)
    : BossPattern(walker), walker_(walker), effects_(&effects) {}

void MistWalkerPattern::Begin() {
  TakeForm();
  SetAbilities({walker_.MistBall, walker_.ReturnSpell, walker_.SpellBook});
}

const MistWalkerForm& MistWalkerPattern::Form() const { return phase == 1 ? walker_.firstForm : walker_.secondForm; }

// Reads the form through `phase`, so a new phase has to be set before the call.
void MistWalkerPattern::TakeForm() {
  UnitAnimationController& animation = *boss_->UnitAnimationController();
  animation.idle = Form().idle;
  animation.walk = Form().moveForward;
  animation.die = Form().die;
}

// In the first form the weights are those of the spells.
const DataBossAbility* MistWalkerPattern::SkillSelect() { return phase == 1 ? walker_.MistBall : BossPattern::SkillSelect(); }

// His pause begins only when the cast is over.
Routine MistWalkerPattern::Rest() {
  while (isAttacking) co_await Seconds(0.1f);
  co_await Seconds(sequentRate);
}

void MistWalkerPattern::CheckTriggerTime() {
  if (!IsFreeForSetPiece() || isHPTrigger) return;
  CheckTriggerHp(boss_->BossUnit().PercentCurrentHP());
  // Tested again because CheckTriggerHp may just have set it, and the timed spell must not start
  // on top of the transformation. With `tricked` at 20, the next spell is due at 25 in the first
  // form and at 35 in the second.
  if (isHPTrigger || Time::Now() - tricked < (phase == 1 ? kSpellInterval : kFinalChapterInterval)) return;
  tricked = Time::Now();
  boss_->BossSkillController().CutStateAllSkills();
  BeginSetPiece();
  RunSkill(TimedSpell(), CastPriority::Minor);
}

const DataBossAbility* MistWalkerPattern::TimedSpell() {
  if (phase == 2) return walker_.FinalChapter;
  const bool isRoadEmpty = CollectDataAllUnit::Instance->GetListTargetSummonedByTag(boss_->UnitTag()).empty();
  // The base class is named on purpose: his own SkillSelect would give nothing but the mist ball
  // in this form.
  return isRoadEmpty ? walker_.ReturnSpell : BossPattern::SkillSelect();
}

void MistWalkerPattern::CheckTriggerHp(float perCurrentHP) {
  if (!IsFreeForSetPiece() || Fire(EventOnUnit::HpTrigger, perCurrentHP).empty()) return;
  isHPTrigger = true;
  BeginSetPiece();
  StartRoutine(TransformSkill());
}

Routine MistWalkerPattern::TransformSkill() {
  IsTransforming = true;
  co_await Seconds(0.3f);
  // `phase` is still 1 here, so he steps back with the first form's animation.
  const Tween retreat = Retreat(Form().moveBackward, kRetreatX);
  while (retreat.IsRunning()) co_await NextFrame();

  // By the clock, so that he comes out of it also when something cuts the animation short.
  const TrackEntryPtr change = boss_->BossUnit().Perform(walker_.animNameTransform);
  effects_->SetTransform();
  if (change) co_await Seconds(change->Clip()->duration);
  // Lowered before the check for death, so that it does not stay up when he dies during the
  // change.
  IsTransforming = false;
  if (!IsDead()) TransformSetting();
}

void MistWalkerPattern::TransformSetting() {
  phase = 2;
  TakeForm();
  SetAbilities({walker_.DoubleStrike, walker_.SoftPower, walker_.FinalChapter});
  boss_->BossUnit().Perform(Form().idle, /*loop=*/true);
  HoldStill(false);
  // The interval starts afresh, so the first final chapter comes 15 seconds after the change at
  // the earliest.
  tricked = Time::Now();
  CancelCoroutine();
}

// Compares IDs, and an ability that is not set matches none.
void MistWalkerPattern::CheckSkillVFX(const std::string& skillId, bool active) {
  const auto is = [&](const DataBossAbility* ability) { return ability && ability->skillID == skillId; };
  if (is(walker_.MistBall)) effects_->SetMistBall();
  if (is(walker_.ReturnSpell)) effects_->SetReturn(active);
  if (is(walker_.SpellBook)) effects_->SetSpellBook(active);
  if (is(walker_.DoubleStrike)) effects_->SetDoubleStrike(active);
  if (is(walker_.SoftPower)) effects_->SetSoftPower(active);
  if (is(walker_.FinalChapter)) effects_->SetFinalChapter(active);
}

void MistWalkerPattern::CheckDieVFX() { effects_->ClearVFX(); }
