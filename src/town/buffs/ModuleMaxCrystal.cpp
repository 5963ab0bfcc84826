#include "town/buffs/ModuleMaxCrystal.h"

#include <optional>

#include "app/helpers/Extension.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "town/buffs/ModulePermanentBuff.h"

namespace {

// On the unit, because the buff must outlive the skill that began it.
struct RoomForCrystals : Component {
  DataPlayerPermanentBuff data;
  std::optional<ModulePermanentBuff> buff;
};

}  // namespace

ModuleMaxCrystal::ModuleMaxCrystal(const DataMaxCrystalAbility& ability, IClone& clone, int sort)
    : ModuleLastingSkill(ability, clone, sort), jar_(ability) {}

void ModuleMaxCrystal::TakeEffect() {
  if (!GameState::Is(StateGame::PreparePhase) || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  Object& unit = clone().object();
  RoomForCrystals& room = unit.Get<RoomForCrystals>() ? *unit.Get<RoomForCrystals>() : unit.Add<RoomForCrystals>();
  if (room.buff) return;

  // The asset gives the buff its name; what it does is up to the ability.
  room.data = *jar_._dataPlayerPermanentBuff;
  PermanentAbility& effect = room.data.permanentAbility;
  static_cast<ContainerValueOperate&>(effect) = {jar_.bonusAdd, 0, ModifyStatsType::MaxCrystal};
  effect.group = BuffTargetGroup::Castle;
  effect.team = clone().UnitTag();
  room.buff.emplace(clone(), room.data, ModifyBy::SkillCast).Activate();
}

void ModuleMaxCrystal::Withdraw() {
  auto* room = clone().object().Get<RoomForCrystals>();
  if (!room || !room->buff || statsUnitController()->IsUnitDie()) return;
  room->buff->UnExecute();
  room->buff.reset();
}

std::shared_ptr<ModuleSkillBase> DataMaxCrystalAbility::GetISkillUnit(IClone& clone, int sort) const {
  return std::make_shared<ModuleMaxCrystal>(*this, clone, sort);
}
