#include "collections/lists/MenuUnitPopupPanel.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/rows/TierUnitCollector.h"
#include "collections/unlocks/UIFilterLock.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/figures/SkeletonGraphic.h"
#include "player/saving/SaveDataController.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerUnlockUnit.h"

namespace {

// In the order of the elements.
constexpr std::array kElementTones{Tone::Green, Tone::Coral, Tone::Blue, Tone::Teal, Tone::Gold, Tone::Violet};
constexpr Color kSilhouette = Color::Hex(0x6450A0);

bool IsOwned(const DataUnitTier* unit) { return unit->CurrentLevel() > 0; }

std::vector<const DataUnitTier*> ListedForms(const TierUnitCollector& row) {
  std::vector<const DataUnitTier*> units = row.FirstForms();
  DataUnitQuery::SortOrderNameDataUnitTier(units);
  for (const DataUnitTier*& unit : units) unit = &row.CurrentForm(*unit);
  return units;
}

void ShowAsLocked(UICardUnitMenuList& card) {
  card.myBtn()->SetImg(Theme::UnitCard(Tone::Grey));
  card.uiSkeletonIcon->skeletonGraphic->color = kSilhouette;
}

void AddNewTag(UICardUnitMenuList& card) {
  Image& tag = Theme::AddSlab(card.object(), "New", Tone::Coral, {98, -6, 84, 40});
  AddText(tag, "NEW", {0, 0, 84, 36}, Theme::kLabel.Sized(24));
}

}  // namespace

void MenuUnitPopupPanel::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kUnitLists);
}

void MenuUnitPopupPanel::CreateUnitButtons(TierUnitCollector& row) {
  listPanel->PrepareMenuListPanel(row.ListTitle(), [&row] { row.ShowLists(); });
  for (const DataUnitTier* unit : ListedForms(row)) CreateCard(row, *unit);
  listPanel->clearBTN->Visible(row.IsSelectedSlotInUse());
  listPanel->clearBTN->SetBTNAction([&row] {
    row.ClearOnSlot();
    row.ShowLists();
  });
  listPanel->OpenPanel();
}

void MenuUnitPopupPanel::CreateCard(TierUnitCollector& row, const DataUnitTier& unit) {
  UICardUnitMenuList& card = listPanel->CreateCard({.uniqueID = unit.unitID,
                                                    .index = static_cast<int>(listPanel->cardList.size()),
                                                    .text = unit.unitName,
                                                    .isUsed = row.CheckFamilyDeployed(unit) != nullptr,
                                                    .buttonAction = [&row, &unit] { row.ShowUnitDetail(unit); },
                                                    .unitSkeletonAnimation = &unit});
  // A unit that came as a reward may be owned before its key is.
  if (!IsOwned(&unit)) card.filterLocker->InitSet(card, unit, unit.unitName);
  if (card.filterLocker->IsLocked()) return ShowAsLocked(card);

  card.myBtn()->SetImg(Theme::UnitCard(kElementTones.at(static_cast<size_t>(unit.unitElement))));
  SetLevelUnitOnCard(card, unit);
  if (!IsOwned(&unit)) {
    if (!unit.LockKey().empty()) AddNewTag(card);
    return;
  }
  for (int star = 0; star < static_cast<int>(unit.unitTier); ++star)
    Theme::AddIcon(card.object(), "icons/star", {28 + 25 * static_cast<float>(star), 28}, 38);
}

void MenuUnitPopupPanel::SetLevelUnitOnCard(UICardUnitMenuList& card, const DataUnitTier& unit) {
  card.lvSort = unit.CurrentLevel();
  if (IsOwned(&unit)) return card.SetLevelText(fmt::format("Lv. {}", card.lvSort));
  card.SetPriceCoinText(fmt::format("Price : {} C", ExtensionNumberFormat::FormatValue(MyPurchasedController::UnitPricePurchase(unit))));
}

void MenuUnitPopupPanel::UpdateListCardForLevelChange(const DataUnitTier& unit) {
  if (UICardUnitMenuList* card = listPanel->FindCard(unit.unitID)) SetLevelUnitOnCard(*card, unit);
}

void MenuUnitPopupPanel::OverwriteCardList(std::string_view unique, bool isUse) { listPanel->OverwriteCardList(unique, isUse); }

void MenuUnitPopupPanel::ClosePopup() {
  if (listPanel->IsActivePanel()) listPanel->ClosePanel();
}

const DataUnitTier* MenuUnitPopupPanel::Suggest(const TierUnitCollector& row) {
  std::vector<const DataUnitTier*> units = ListedForms(row);
  std::erase_if(units, [](const DataUnitTier* unit) { return !IsOwned(unit) && !PlayerUnlockUnit::Instance->IsUnlockLock(*unit); });
  const auto free = std::ranges::find_if(units, [&](const DataUnitTier* unit) { return !row.CheckFamilyDeployed(*unit); });
  return free != units.end() ? *free : units.empty() ? nullptr : units.front();
}
