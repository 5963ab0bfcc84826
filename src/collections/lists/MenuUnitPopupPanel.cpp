/*
 * Lists the units that a castle row can hold and keeps their cards current. CreateUnitButtons
 * turns each family into a card whose tap leads back to the row, which shows the unit's page.
 * Later changes of level or use are written to single cards, found by unit id, without building
 * the list anew. Suggest walks the same forms in the same order as the list, so its pick agrees
 * with what the player sees.
 */
#include "collections/lists/MenuUnitPopupPanel.h"

#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/rows/TierUnitCollector.h"
#include "community/guild/screens/ChampionCards.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/saving/SaveDataController.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerUnlockUnit.h"
#include "town/equipment/UIEquipmentSlot.h"

namespace {

// There is no separate flag for ownership: level 0 means not owned.
bool IsOwned(const DataUnitTier* unit) { return unit->CurrentLevel() > 0; }

// Sorting happens while the list still holds the first forms. Each pointer is then replaced in its
// place, so a family's position does not depend on which form it has reached.
std::vector<const DataUnitTier*> ListedForms(const TierUnitCollector& row) {
  std::vector<const DataUnitTier*> units = row.FirstForms();
  DataUnitQuery::SortOrderNameDataUnitTier(units);
  for (const DataUnitTier*& unit : units) unit = &row.CurrentForm(*unit);
  return units;
}

}  // namespace

void MenuUnitPopupPanel::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kUnitLists);
}

// The actions given to the panel hold the row by reference, so the row must outlive the list. For
// heroes, the champion button is created before the unit cards.
void MenuUnitPopupPanel::CreateUnitButtons(TierUnitCollector& row) {
  listPanel->PrepareMenuListPanel(row.ListTitle(), [&row] { row.ShowLists(); });
  if (row.Kind() == UnitType::Hero) ChampionCards::CreateChampionButtonForDeploy(*listPanel);
  for (const DataUnitTier* unit : ListedForms(row)) CreateCard(row, *unit);
  if (row.IsSelectedSlotInUse()) {
    listPanel->SetClickClearPanel([&row] {
      row.ClearOnSlot(row.selectedSlot);
      row.ShowLists();
    });
  }
  listPanel->OpenPanel();
}

void MenuUnitPopupPanel::CreateCard(TierUnitCollector& row, const DataUnitTier& unit) {
  UICardUnitMenuList& card = listPanel->CreateCard({.uniqueID = unit.unitID,
                                                    .text = unit.unitName,
                                                    .isUsed = row.CheckFamilyDeployed(unit) != nullptr,
                                                    .buttonAction = [&row, &unit] { row.ShowUnitDetail(unit); },
                                                    .unitSkeletonAnimation = &unit});
  // A unit that came as a reward may be owned before its key is.
  if (!IsOwned(&unit) && CardLooks::SetFilterLock(card, unit)) return;
  // Locked cards have left by now; colouring them here would paint over their grey. A unit that is
  // open but not owned gets colours and a price, and then stops before stars, equipment and the
  // champion check.
  CardLooks::SetColours(card, unit.unitElement);
  SetLevelUnitOnCard(card, unit);
  if (!IsOwned(&unit)) return;
  CardLooks::AddTierStars(card, unit.unitTier);
  AddGroupEquipment(card.object(), &unit);
  ChampionCards::InitCheckChampion(card, unit);
}

void MenuUnitPopupPanel::SetLevelUnitOnCard(UICardUnitMenuList& card, const DataUnitTier& unit) {
  if (IsOwned(&unit)) return card.SetLevelText(fmt::format("Lv. {}", unit.CurrentLevel()));
  CardLooks::SetPrice(card, CostType::Coin, MyPurchasedController::UnitPricePurchase(unit));
}

// A unit without a card in the present list is passed over.
void MenuUnitPopupPanel::UpdateListCardForLevelChange(const DataUnitTier& unit) {
  if (UICardUnitMenuList* card = listPanel->FindCard(unit.unitID)) SetLevelUnitOnCard(*card, unit);
}

void MenuUnitPopupPanel::OverwriteCardList(std::string_view unique, bool isUse) { listPanel->OverwriteCardList(unique, isUse); }

void MenuUnitPopupPanel::ClosePopup() { listPanel->CloseIfOpen(); }

// Units that are neither owned nor unlocked are dropped first. Of the rest, the first one wins
// that has no form of its family on the row and is not lent away. If all are taken, the first of
// them is returned although it is in use; null comes back only when nothing is left.
const DataUnitTier* MenuUnitPopupPanel::Suggest(const TierUnitCollector& row) {
  std::vector<const DataUnitTier*> units = ListedForms(row);
  std::erase_if(units, [](const DataUnitTier* unit) { return !IsOwned(unit) && !PlayerUnlockUnit::Instance->IsUnlockLock(*unit); });
  const auto free = std::ranges::find_if(
      units, [&](const DataUnitTier* unit) { return !row.CheckFamilyDeployed(*unit) && !ChampionCards::IsLentAway(*unit); });
  return free != units.end() ? *free : units.empty() ? nullptr : units.front();
}
