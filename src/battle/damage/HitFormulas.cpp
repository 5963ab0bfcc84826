// Those of FormulaCalculate's functions that take fighters.

#include "battle/field/UnitBattleGroundBase.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "skills/status/ProcReceiver.h"

namespace FormulaCalculate {

// Blindness has no say here: the skill that makes the hit spoils it afterwards.
DamageData DamageDataOutput(StatsUnitController& statsUnit, float currentDMG, std::vector<DataTypeProc> listDataProc) {
  const DatatypeUnit& unit = statsUnit.dataUnit;
  // The critical values are read now, so a buff that ends while a bullet is in flight no longer
  // changes its hit. Both tags start out as the unit's own side; an area hit finds its victims by
  // attackerTag.
  return {.damage_value = currentDMG,
          .damage_element = unit.element,
          .name_owner = unit.unitName,
          .owner_tag = statsUnit.unitTag,
          .listDataProc = std::move(listDataProc),
          .attacker = &statsUnit,
          .criRate = statsUnit.GetStatOnBattle(ModifyStatsType::CriRate),
          .criDMG = statsUnit.GetStatOnBattle(ModifyStatsType::CriDMG),
          .attackerID = unit.unitID,
          .attackerTag = statsUnit.unitTag,
          .attackerType = unit.unitType};
}

float RawDamageIncome(const DamageData& damageData, UnitBattleGroundBase& unit) {
  // Without a ProcReceiver the two percentages keep the defaults of Protection.
  Protection protection{.defense = unit.StatsUnitController()->GetStatOnBattle(ModifyStatsType::Defense)};
  if (const ProcReceiver* effects = unit.ProcReceiver()) {
    protection.procDamagePercent = effects->multiplyProcStats.Damage;
    protection.procDefensePercent = effects->multiplyProcStats.Defense;
  }
  // Just the first weakness in the list counts, so the order of that list matters.
  if (!unit.weakness.empty()) protection.weakness = unit.weakness.front();

  return DamageThrough(protection, damageData.damage_value, damageData.damage_element);
}

FinalDamage FinalDMGIncome(const DamageData& data, UnitBattleGroundBase& unit) {
  // The critical bonus comes on top of what defence and weakness have let through, and the roll is
  // made once for each call. Two calls for the same hit may therefore differ.
  const float raw = RawDamageIncome(data, unit);
  const bool isCri = RollCritical(data.criRate);
  return {isCri ? AddCriDMG(raw, data.criDMG) : raw, isCri};
}

int RawDamageIncomeCastle(StatsUnitController& castle, const DamageData& damageData) {
  // A castle is judged by its defence alone: element, weakness and status effects are not passed
  // on. The critical values go along, since there is no separate roll here as there is for units.
  return CastleDamageThrough(castle.GetStatOnBattle(ModifyStatsType::Defense), damageData.damage_value, damageData.criRate,
                             damageData.criDMG);
}

}  // namespace FormulaCalculate
