#include "town/buffs/PermanentStatsCollect.h"

#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/units/DatatypeUnit.h"
#include "skills/effects/UIBuffCollector.h"
#include "town/buffs/ModulePermanentBuff.h"

namespace {

// The town's strength stays at home when the player marches on a land of the world map.
bool IsOfTheTown(ModifyBy creator) {
  using enum ModifyBy;
  return creator == Treasure || creator == GlobalPower || creator == Stony || creator == Racecourse || creator == Century;
}

bool IsForEverybody(const DataTypeBuff& buff) {
  return buff.buffTargetGroup == BuffTargetGroup::World || buff.buffTargetGroup == BuffTargetGroup::MyTeam;
}

}  // namespace

void PermanentStatsCollect::AddStat(ModulePermanentBuff& buff) {
  const bool isNew = !GetCurrentBuff(buff);
  if (isNew) modules_.emplace_back(&buff);
  JDebug::SetMessage("AddStat ? " + buff.BuffEfficiency().statName());
  buff.Execute();
  if (isNew) IfPresent(&UIBuffCollector::AddCardBuff, buff.PermanentBuff());
}

void PermanentStatsCollect::RemoveStat(const ModulePermanentBuff& buff) {
  const ModulePermanentBuff* found = GetCurrentBuff(buff);
  if (!found) return;
  std::erase_if(modules_, [found](const ModulePermanentBuff* held) { return !held || held == found; });
  IfPresent(&UIBuffCollector::RemoveCardBuff, found->PermanentBuff());
}

ModulePermanentBuff* PermanentStatsCollect::GetCurrentBuff(const ModulePermanentBuff& buff) const {
  for (ModulePermanentBuff* held : modules_)
    if (held && held->uniqueID() == buff.uniqueID() && held->PermanentBuff().UID == buff.PermanentBuff().UID) return held;
  return nullptr;
}

void PermanentStatsCollect::AddStat(const PermanentBuffBase& /*component*/) { Log::Warning("Func. not use"); }

void PermanentStatsCollect::RemoveStat(const PermanentBuffBase& /*component*/) { Log::Warning("Func. not use"); }

std::vector<DataTypeBuff> PermanentStatsCollect::GetAllPermanentBuffs() const {
  std::vector<DataTypeBuff> buffs;
  for (const ModulePermanentBuff* held : modules_)
    if (held) buffs.push_back(held->PermanentBuff());
  return buffs;
}

ContainerValueOperate PermanentStatsCollect::GetPermanentStats(Division unitDivision, const DatatypeUnit& unit, ModifyStatsType type,
                                                               UnitTag team) const {
  ContainerValueOperate sum(0, 0, type);
  for (const ModulePermanentBuff* held : modules_) {
    if (!held) continue;
    const DataTypeBuff& buff = held->PermanentBuff();
    if (buff.ValueOperate.modifyStatsType != type || buff.unitTargetTeam != team || buff.buffType() == BuffType::System) continue;
    if (IsOfTheTown(buff.creator) && Extension::IsCurrentBattleMode(BattleMode::Map)) continue;
    const bool isInGroup = IsForEverybody(buff) || IsUnitTypeBuff(buff, unit.unitType) || IsElementBuff(buff, unit.element);
    if (isInGroup && IsDivisionBuff(buff, unitDivision)) sum += buff.ValueOperate;
  }
  return sum;
}

void PermanentStatsCollect::OnBoostsRemoved() {
  for (ModulePermanentBuff* held : modules_)
    if (held) held->isBoosting_ = false;
}

void PermanentStatsCollect::ExecuteSystemBuffs() {
  for (ModulePermanentBuff* held : std::vector(modules_))
    if (held && held->PermanentBuff().buffType() == BuffType::System && !held->isBoosting_) held->Execute();
}

bool PermanentStatsCollect::IsUnitTypeBuff(const DataTypeBuff& buff, UnitType unitType) {
  switch (buff.buffTargetGroup) {
    case BuffTargetGroup::Castle:
      return unitType == UnitType::Castle;
    case BuffTargetGroup::TownArcher:
      return unitType == UnitType::TownArcher;
    case BuffTargetGroup::Hero:
      return unitType == UnitType::Hero;
    case BuffTargetGroup::Tower:
      return unitType == UnitType::Tower;
    case BuffTargetGroup::Summoned:
      return unitType == UnitType::Summon;
    case BuffTargetGroup::Leader:
      return unitType == UnitType::Leader;
    default:
      return false;
  }
}

bool PermanentStatsCollect::IsElementBuff(const DataTypeBuff& buff, Elements element) {
  return FormulaCalculate::UnitElementBuffGroup(buff.buffTargetGroup) == element;
}

bool PermanentStatsCollect::IsDivisionBuff(const DataTypeBuff& buff, Division division) {
  return buff.divisionGroups.empty() ||
         std::ranges::any_of(buff.divisionGroups, [division](Division named) { return named == Division::All || named == division; });
}
