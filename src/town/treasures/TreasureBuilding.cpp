#include "town/treasures/TreasureBuilding.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/details/ExhibitPage.h"
#include "collections/lists/Exhibit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/DefinitionList.h"
#include "live/QuestControl.h"
#include "player/units/PlayerUnitContainer.h"

namespace {

float AmountAt(const DataBuildingPermanentBuff& buff, int level) {
  return (buff.isPercent ? buff.permanentAbility.mult : buff.permanentAbility.flat) + buff.addValue * static_cast<float>(level);
}

// "+8 %"
std::string AmountText(const DataBuildingPermanentBuff& buff, int level) {
  const float amount = AmountAt(buff, level);
  return fmt::format("{}{}{}", amount > 0 ? "+" : "", ExtensionDescription::General(amount), buff.isPercent ? "%" : "");
}

// The colours of the frame of that tier.
Elements ColoursOf(ItemTier tier) {
  constexpr std::array kByTier{Elements::Fire, Elements::Physical, Elements::Water, Elements::Thunder, Elements::Light};
  return kByTier.at(std::max(static_cast<int>(tier), 1) - 1);
}

// In the order of the shop.
std::vector<const TreasureItemData*> AllTreasures() {
  std::vector<const TreasureItemData*> treasures = LoadUsable<TreasureItemData>(TreasureItemData::kFolder);
  std::ranges::stable_sort(treasures, {}, &TreasureItemData::page);
  return treasures;
}

void RefreshCastle() { T_WaveControl::instance->playerCastle()->object().Get<CloneDataCastle>()->OnUpgradeUnit(); }

}  // namespace

void TreasureBuilding::OnCreate() {
  Instance = this;
  for (const TreasureItemData* treasure : AllTreasures()) {
    treasures_.try_emplace(treasure->idBuffs, *this, *treasure);
    wares_.push_back({.id = treasure->idBuffs,
                      .looks = {treasure->nameBuffs, treasure->tier, treasure->spriteIcon},
                      .price = Cost(treasure->costPurchase.costType, FormulaCurrency::RoundCurrency(treasure->costPurchase)),
                      .levelCap = treasure->levelCap,
                      .shelf = treasure->page == 0 ? "Heirlooms grow with each level" : "Wonders change the rules",
                      .lock = treasure});
  }
}

void TreasureBuilding::ListWares(ExhibitPage& page) const {
  for (const TreasureItemData* treasure : AllTreasures()) {
    const std::string& effect = treasure->buffs.empty() ? treasure->story : treasure->buffs.front().detail;
    page.AddNote(treasure->spriteIcon, treasure->nameBuffs, treasure->detailOverride.empty() ? effect : treasure->detailOverride);
  }
}

void TreasureBuilding::OnEquip() {
  for (int slot = 0; slot < kSlots; ++slot) {
    const auto record = std::ranges::find(Records(), slot, &BuildingItemEquipContainer::slot);
    if (record != Records().end()) EquipWithSlot(record->id, slot);
  }
}

Cost TreasureBuilding::UpgradePrice(const std::string& id, int level) const {
  return FormulaCurrency::UpgradeCostMult(treasures_.at(id).data.costUpgrade, level, {});
}

void TreasureBuilding::SwitchOn(const std::string& id, int level) {
  Treasure& treasure = treasures_.at(id);
  const int steps = treasure.data.effect == TreasureEffect::Buff ? level : 0;
  for (size_t index = 0; index < treasure.data.buffs.size(); ++index) {
    const DataBuildingPermanentBuff& buff = treasure.data.buffs[index];
    if (!buff.isDisableData) treasure.myBuffs.buffs[index].SetAmount(AmountAt(buff, steps), buff.isPercent);
  }
}

void TreasureBuilding::SwitchOff(const std::string& id) { treasures_.at(id).myBuffs.UnExecute(); }

void TreasureBuilding::Report(Deed deed, const std::string& id) {
  const std::string& name = treasures_.at(id).data.nameBuffs;
  switch (deed) {
    case Deed::Purchase:
      return IfPresent(&QuestControl::CheckBuyTreasure);
    case Deed::Upgrade:
      PlayerHistory::Note("UpgradeTreasure: " + name);
      IfPresent(&QuestControl::CheckUpgradeTreasure);
      break;
    case Deed::Equip:
      PlayerHistory::Note("Equip Treasure: " + name);
      break;
    case Deed::UnEquip:
      PlayerHistory::Note("UnEquip Treasure: " + name);
      break;
  }
  RefreshCastle();
}

Exhibit TreasureBuilding::ExhibitOf(const std::string& id) const {
  const TreasureItemData& treasure = treasures_.at(id).data;
  return {.id = id,
          .name = treasure.nameBuffs,
          .description = treasure.story,
          .picture = ItemLooks{.icon = treasure.spriteIcon}.LargeIcon(),
          .colours = ColoursOf(treasure.tier)};
}

void TreasureBuilding::Describe(ExhibitPage& page, const std::string& id, int level) const {
  const TreasureItemData& treasure = treasures_.at(id).data;
  if (!treasure.detailOverride.empty()) page.AddNote("ui/mark-effects", "What it does", treasure.detailOverride);
  for (const DataBuildingPermanentBuff& buff : treasure.buffs) {
    if (buff.isDisableData) continue;
    const std::string next = level < treasure.levelCap ? "\nNext level: " + AmountText(buff, level + 1) : "";
    page.AddNote("ui/mark-buff", AmountText(buff, level), buff.detail + next);
  }
}
