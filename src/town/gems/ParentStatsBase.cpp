#include "town/gems/ParentStatsBase.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "definitions/buildings/SpawnGemData.h"
#include "engine/figures/SkeletonAnimation.h"
#include "skills/buildings/BuildingSkillController.h"

namespace {

// The store stands far behind the castle.
constexpr float kExtraRange = 30;
constexpr Vec2 kBesideTheDoor{1.2f, -0.12f};

}  // namespace

void ParentStatsBase::OnCreate() { GameState::Instance->PlayingPhase.Add(this, &ParentStatsBase::Init); }

void ParentStatsBase::AddGem(const SpawnGemData& gem, int level) {
  if (skeletonAnimation->SetFigure(Figure("town-figures/summoner"))) skeletonAnimation->Loop("idle");
  abilities_.push_back(gem.dataAbilitySummoned);
  upgradeEffectiveList.push_back({gem.dataAbilitySummoned->skillID, level, gem.AmountMod(level)});
  Init();
}

void ParentStatsBase::RemoveGem(const SpawnGemData& gem) {
  std::erase(abilities_, gem.dataAbilitySummoned);
  std::erase_if(upgradeEffectiveList, [&gem](const UpgradeGem& entry) { return entry.id == gem.dataAbilitySummoned->skillID; });
  Init();
}

void ParentStatsBase::Init() {
  skeletonAnimation->object().SetActive(!abilities_.empty());
  buildingSkillController->SetMyAbilities(abilities_);
  buildingSkillController->Init();
}

void ParentStatsBase::OnUpdate() {
  if (!GameState::IsPlaying()) return;
  const auto isDue = [this](const std::shared_ptr<ISkill>& skill) {
    const DataTypeSkill& data = skill->dataSkillCurrent();
    return skill->IsReady() && CollectDataAllUnit::Instance->GetTargetUnit(UnitTag::Player, data.targetSkill, data.skillRange + kExtraRange,
                                                                           object().Position());
  };
  if (std::ranges::any_of(buildingSkillController->MySkills(), isDue)) buildingSkillController->UsePassiveSkill();
}

ParentStatsBase& AddGemSummoner(Object& store, Object& house) {
  const BuildScope building;
  auto& summoner = store.AddChild<ParentStatsBase>("Summoner");
  summoner.buildingSkillController = &summoner.object().Add<BuildingSkillController>();
  summoner.skeletonAnimation = &house.AddChild("Summoner", kBesideTheDoor).Add<SkeletonAnimation>();
  return summoner;
}
