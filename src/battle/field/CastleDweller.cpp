#include "battle/field/CastleDweller.h"

#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionTime.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "skills/casting/ExtensionSkill.h"

namespace {

// Nobody shoots from a fallen castle.
bool HasFallen(UnitTag side) {
  const CastleCollecterController* castles = CastleCollecterController::Instance;
  const CloneDataCastle* castle = castles && side == UnitTag::Player ? castles->castlePlayer.Get() : nullptr;
  return castle && castle->castleUnit().currentMaxHP > 0 && castle->castleUnit().currentHealth == 0;
}

}  // namespace

void CastleDweller::Init(IClone& clone) {
  MyClone = &clone;
  isStart = true;
}

UnitTag CastleDweller::unitTag() const { return MyClone->UnitTag(); }

void CastleDweller::OnLateUpdate() {
  if (!isStart || ExtensionTime::IsSkipFrame(2) || !GameState::IsPlaying()) return;
  CheckUnitTarget();
  if (!unitEnemy_) LookUnitTarget();
}

void CastleDweller::SetUnitTarget(::StatsUnitController* target) { unitEnemy_ = target; }

void CastleDweller::CheckUnitTarget() {
  const ::StatsUnitController* target = unitEnemy_;
  if (!target) return;
  if (HasFallen(unitTag()) || target->IsUnitDie() || target->unitTag == unitTag() ||
      (target->dataUnit.unitType == UnitType::Castle && LeavesTheCastle()))
    RemoveRefUnitTarget();
}

StatsUnitController* CastleDweller::LookUnitTarget() {
  unitEnemy_ = HasFallen(unitTag()) ? nullptr : SeekTarget();
  return unitEnemy_;
}

void HeroUnitBase::Init(IClone& clone) {
  CastleDweller::Init(clone);
  unitState = UnitState::Init;
}

bool HeroUnitBase::LeavesTheCastle() const { return Extension::IsCurrentBattleMode(BattleMode::PVPMode); }

bool TownUnitBase::LeavesTheCastle() const {
  return !ExtensionSkill::IsAttackCastleMain(SkillController()->MySkills()) &&
         !CollectDataAllUnit::Instance->GetListTargetSummonedByTag(unitTag()).empty();
}
