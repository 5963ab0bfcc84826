#include "town/buildings/TownBuildingBuff.h"

#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaRange.h"

namespace {

constexpr int kCenturyPriceStep = 5;

}  // namespace

std::vector<BuffOffer> TownBuildingBuff::Offers() const {
  std::vector<BuffOffer> offers;
  for (const DataBuildingPermanentBuff& buff : Data().buffs) {
    const int level = LevelOf(buff.unitID, Data().levelCap);
    offers.push_back({.id = buff.unitID,
                      .name = buff.unitName,
                      .detail = buff.detail,
                      .icon = buff.GetIconAbility(),
                      .steps = &buff,
                      .level = level,
                      .cap = Data().levelCap,
                      .price = CostUpgrade(buff.CostPurchase0(), level)});
  }
  return offers;
}

Cost TownBuildingBuff::CostUpgrade(const Cost& base, int currentLv) const {
  const FormulaRange& tuning = FormulaRange::Instance();
  switch (Data().creator) {
    case ModifyBy::Century:
      return FormulaCurrency::UpgradeCostStep(base, currentLv, kCenturyPriceStep, tuning.USE_FOR_CENTURY_UPGRADE_COST_13);
    case ModifyBy::Stony:
      return FormulaCurrency::UpgradeCostMult(base, currentLv, tuning.USE_FOR_STONY_UPGRADE_COST_14);
    case ModifyBy::Racecourse:
      return FormulaCurrency::UpgradeCostMult(base, currentLv, tuning.USE_FOR_RACECOURSE_UPGRADE_COST_15);
    default:
      return FormulaCurrency::UpgradeCostMult(base, currentLv, {});
  }
}

void TownBuildingBuff::CreateBuffModule() {
  for (const DataBuildingPermanentBuff& buff : Data().buffs)
    modulePermanentBuffs_.try_emplace(buff.unitID, *this, buff, Data().creator).first->second.Activate();
}

void TownBuildingBuff::ClearSkills() {
  for (auto& [id, buff] : modulePermanentBuffs_) buff.UnExecute();
  modulePermanentBuffs_.clear();
}

void TownBuildingBuff::UpgradeBuff(const std::string& id, int level) {
  modulePermanentBuffs_.at(id).SetLevel(*std::ranges::find(Data().buffs, id, &DataBuildingPermanentBuff::unitID), level);
}

void TownBuildingBuff::OnLevelsChanged() {
  if (!GetBuffNotFullLevel().empty()) return;
  if (Data().isAddSlotLeader && leaderSlot_ < 0) leaderSlot_ = LeaderCollectorControl::Instance->AddUnitSlot(SlotType::Extra);
  if (Data().isAddSlotTower && towerSlot_ < 0) towerSlot_ = TowerCollectorControl::Instance->AddUnitSlot(SlotType::Extra);
}

void TownBuildingBuff::OnUnEquip() {
  BuffBuilding::OnUnEquip();
  LeaderCollectorControl::Instance->RemoveUnitSlot(std::exchange(leaderSlot_, -1));
  TowerCollectorControl::Instance->RemoveUnitSlot(std::exchange(towerSlot_, -1));
}
