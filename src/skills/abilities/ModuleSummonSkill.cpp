#include "skills/abilities/ModuleSummonSkill.h"

#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/field/AreaUnit.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "battle/waves/SummonSpawnController.h"
#include "definitions/formulas/FormulaSkill.h"
#include "definitions/items/DataTypeEquipment.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/units/DataSummonedUnit.h"
#include "skills/effects/ActiveSkillVFXControl.h"

void ModuleSummonSkill::CastingSkill(bool isManualActiveSkill) {
  if (!GameState::IsPlaying() || !IsReady()) return;
  ModuleSkillBase::CastingSkill(isManualActiveSkill);
  if (ActiveSkillVFXControl* effects = clone().ActiveSkillVFXControl()) effects->ActivateSummonVFX();
}

void ModuleSummonSkill::SkillExecute() {
  if (!GameState::IsPlaying()) return SkillCancel();
  ExecuteBuffOnAttack();
  StartMyRoutine();
}

Routine ModuleSummonSkill::CallBackFromMyControllerRoutine() {
  constexpr float kSecondsApart = 0.2f;
  const DataTypeSummonSkill& summon = dataSkillCurrent().dataTypeSummonSkill;
  const ItemAbility* perRound = WornAbility(ItemAbilityName::SummonedPerRound);
  const ItemAbility* inAll = WornAbility(ItemAbilityName::MaxSummoned);
  const int more = perRound ? std::max(JMath::JRoundToInt(perRound->abilityPower), 1) : 0;
  if (perRound) JDebug::SetMessage(fmt::format("ItemAbilityAddSummoned {}", more));
  const int cap = std::max(summon.maxSummonBase + (inAll ? JMath::JRoundToInt(inAll->abilityPower) : 0), summon.summonPerRoundBase + 1);
  // Those whom an item adds come first. They don't count, or it would only bring the cap nearer.
  for (int i = -more; i < summon.summonPerRoundBase && GameState::IsPlaying(); ++i) {
    if (CreateSummoned() && i >= 0) ++summonCount_;
    co_await Seconds(kSecondsApart);
    if (i >= 0 && summonCount_ >= cap) break;
  }
  co_await EndOfFrame();
  state_ = StateSkill::End;
}

bool ModuleSummonSkill::CreateSummoned() {
  // A fallen leader has no side left to call anybody to.
  if (clone().UnitTag() == UnitTag::None) return false;
  CloneDataSummonedUnit* unit = PoolingObjectController::Instance->GetPoolSummonedUnit();
  if (!unit) return false;

  const DataTypeSummonSkill& summon = dataSkillCurrent().dataTypeSummonSkill;
  const auto share = [&](ModifyStatsType stat) {
    return statsUnitController()->GetStatOnBattle(stat) / static_cast<float>(summon.summonPerRoundBase);
  };
  const DataTypeSummonUnit record =
      FormulaSkill::GetSummonedUnitStats(dataSkillCurrent(), share(ModifyStatsType::Damage), share(ModifyStatsType::CriRate),
                                         share(ModifyStatsType::CriDMG), share(ModifyStatsType::HP));
  const Vec2 position = SpawnPosition();
  unit->object().SetPosition(position);
  unit->InitSummonedPlayer(*summon.dataSummoned, record, clone().UnitTag());
  if (!summon.skinSummoned.empty() && !summon.dataSummoned->parentSummoner) {
    unit->SkeletonAssetController()->SetSkinSkeleton(summon.skinSummoned);
    unit->UnitAnimationController()->Init();
  }

  if (ActiveSkillVFXControl* effects = clone().ActiveSkillVFXControl()) {
    effects->ActivateSummonOnCastleVFX(position);
    if (auto* mark = unit->object().Get<SummonUnitVFXControl>()) mark->ActivateAura(effects->prefabSummonUnitAuraObj);
  }
  PlayAbilitySound();
  return true;
}

Vec2 ModuleSummonSkill::SpawnPosition() const {
  if (dataSkillCurrent().dataTypeSummonSkill.isSpawnFrontCastleBase)
    return SummonSpawnController::instance->GetPositionRandomSpawn(clone().UnitTag());
  const Vec2 caster = statsUnitController()->Position();
  if (clone().GetUnitType() == UnitType::Hero) return caster;
  return {caster.x + RandomSystemSeed::RandomRange(SeedType::SkillSystem, 0.5f, 1.5f),
          RandomSystemSeed::RandomRange(SeedType::SkillSystem, AreaUnit::Instance->MinGround_Y, AreaUnit::Instance->MaxGround_Y)};
}
