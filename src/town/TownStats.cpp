// What the town adds to a unit's stats.

#include "app/helpers/Extension.h"
#include "battle/stats/UnitCalcStats.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/homecoming/HeroHomecomingPanelControl.h"
#include "town/items/InventoryItemSystem.h"

namespace UnitCalcStats {

Stats2Chanel StatFromItem(ModifyStatsType type, const DatatypeUnit& data) {
  if (Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return {};
  if (data.foreignGear) {
    Stats2Chanel sum;
    for (const ItemContainer& item : *data.foreignGear)
      sum += Stats2Chanel::FromPercent(EquipmentGenerate::GetStatsItemEquipment(item, type));
    return sum;
  }
  if (!InventoryItemSystem::Instance) return {};
  return Stats2Chanel::FromPercent(InventoryItemSystem::Instance->GetItemStats(data.unitID, data.unitType, type));
}

Stats2Chanel StatFromPermanentBuff(Division division, ModifyStatsType type, const DatatypeUnit& data, UnitTag team) {
  if (!PermanentStatsCollect::Instance || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return {};
  return Stats2Chanel::FromPercent(PermanentStatsCollect::Instance->GetPermanentStats(division, data, type, team));
}

Stats2Chanel StatsFromHeroHomecoming(const std::string& unitID, ModifyStatsType type) {
  const HeroHomecomingPanelControl* home = HeroHomecomingPanelControl::Instance;
  if (!home || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return {};
  return Stats2Chanel::FromPercent(home->TryGetMyStatsHomecoming(unitID, type).value_or(Stats2Chanel()));
}

}  // namespace UnitCalcStats
