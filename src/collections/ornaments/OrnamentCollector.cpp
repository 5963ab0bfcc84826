#include "collections/ornaments/OrnamentCollector.h"

#include <algorithm>
#include <ranges>

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIPanelController.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/ornaments/OrnamentDetailPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

const DataPurchasable* OrnamentCollector::Find(std::string_view id) const {
  const std::vector<const DataPurchasable*> all = Catalogue();
  const auto found = std::ranges::find(all, id, &DataPurchasable::unitID);
  return found == all.end() ? nullptr : *found;
}

bool OrnamentCollector::IsOwned(const DataPurchasable& data) const {
  return PlayerContainer::Instance->LoadBuildingPlayerContainer(data.unitID, Kind()) != nullptr;
}

UIOrnamentSlot* OrnamentCollector::GetMySlot(const DataPurchasable& data) const {
  const auto found = std::ranges::find_if(slots, [&](const UIOrnamentSlot* slot) { return slot->data == &data; });
  return found == slots.end() ? nullptr : found->Get();
}

const DataPurchasable* OrnamentCollector::Suggest() const {
  std::vector<const DataPurchasable*> free = Catalogue();
  std::erase_if(free, [this](const DataPurchasable* data) {
    return CheckDeployed(*data) || !(IsOwned(*data) || PlayerUnlockUnit::Instance->IsUnlockLock(*data));
  });
  if (free.empty()) return nullptr;
  return std::ranges::min(free, {}, [this](const DataPurchasable* data) { return IsOwned(*data) ? -1 : PriceOf(*data).cost; });
}

PlaceHint OrnamentCollector::HintFor(int index) const {
  const DataPurchasable* data = slots[index]->IsUse() ? nullptr : Suggest();
  if (!data) return PlaceHint::None;
  const Cost price = PriceOf(*data);
  return IsOwned(*data) || CurrencyStorages::Instance->CheckEnoughCurrency(price.costType, price.cost) ? PlaceHint::Fill : PlaceHint::None;
}

void OrnamentCollector::OnSlotTapped(int index) {
  UnitCollectorBase::OnSlotTapped(index);
  SelectedData(slots[index]->IsUse() ? slots[index]->data : Suggest());
  ShowLists();
}

void OrnamentCollector::ShowLists() {
  MenuListPanel& list = *UIPanelController::Instance->menuListPanel;
  list.PrepareMenuListPanel(EnumName(Kind()), [this] { ShowLists(); });
  for (const DataPurchasable* data : Catalogue()) {
    UICardUnitMenuList& card = list.CreateCard(*ExhibitOf(data->unitID), CheckDeployed(*data), [this, data] { ShowUnitDetail(*data); });
    if (IsOwned(*data) || CardLooks::SetFilterLock(card, *data)) continue;
    const Cost price = PriceOf(*data);
    CardLooks::SetPrice(card, price.costType, price.cost);
  }
  if (IsSelectedSlotInUse()) {
    list.SetClickClearPanel([this] {
      ClearOnSlot();
      ShowLists();
    });
  }
  list.OpenPanel();
  if (selected_) ShowUnitDetail(*selected_);
}

void OrnamentCollector::ShowUnitDetail(const DataPurchasable& data) {
  SelectedData(&data);
  detailPanel->DisplayDetail(data);
}

bool OrnamentCollector::Purchase(const DataPurchasable& data) {
  if (IsOwned(data) || !PlayerUnlockUnit::Instance->IsUnlockLock(data)) return false;
  const Cost price = PriceOf(data);
  if (!MyPurchasedController::Instance->PurchasedBuilding(data.unitID, price.cost, Kind(), price.costType)) return false;
  SelectedData(&data);
  if (!IsSelectedSlotInUse()) Equip();
  PlayerActivityCount::AddActivity(Priority::Normal);
  ReportPurchase();
  return true;
}

bool OrnamentCollector::Equip() {
  if (!selected_ || !HasSlot(selectedSlot) || !castleSlotButtons[selectedSlot]->IsUnlocked()) return false;
  AddUnitToSlot(*slots[selectedSlot], *selected_);
  PlayerHistory::Note(fmt::format("Equip {}  {}", EnumName(Kind()), selected_->unitName));
  SaveFormat();
  return true;
}

void OrnamentCollector::ClearOnSlot() {
  if (!HasSlot(selectedSlot)) return;
  Vacate(*slots[selectedSlot]);
  IfPresent(&UITeamFormat::SaveCurrentFormat);
}

void OrnamentCollector::RemoveUnitOnSlot(const DataPurchasable& data) {
  UIOrnamentSlot* slot = GetMySlot(data);
  if (!slot) return;
  selectedSlot = slot->sort;
  SelectedData(&data);
  PlayerHistory::Note(fmt::format("Remove {}  {}", EnumName(Kind()), data.unitName));
  Vacate(*slot);
  SaveFormat();
}

void OrnamentCollector::AddUnitToSlot(UIOrnamentSlot& slot, const DataPurchasable& data) {
  if (slot.data == &data) return;
  Vacate(slot);
  if (UIOrnamentSlot* before = GetMySlot(data)) Vacate(*before);
  slot.InitUnitSlot(data, CreateClone(slot.object()));
  JDebug::SetMessage(fmt::format("Init {} Slot : {} : {}", Kind(), data.unitID, data.unitName));
  SaveOnSlot(slot.sort, data);
}

void OrnamentCollector::Vacate(UIOrnamentSlot& slot) {
  if (!slot.IsUse()) return;
  JDebug::SetMessage(fmt::format("RemoveOld{} : {}", Kind(), slot.data->unitID));
  SaveOnSlot(kNotPlaced, *slot.data);
  slot.RemoveOldUnit();
}

// An id without a record would be stored as one of the town's buildings.
void OrnamentCollector::SaveOnSlot(int index, const DataPurchasable& data) const {
  if (IsOwned(data)) PlayerContainer::Instance->SaveBuildingPlayerOnSlot(Kind(), index, data.unitID);
}

void OrnamentCollector::ForgetLineUp() {
  for (UIOrnamentSlot* slot : slots) slot->RemoveOldUnit();
}

std::vector<ContainerTeamFormat> OrnamentCollector::ExportTeamFormat() const {
  std::vector<ContainerTeamFormat> lines;
  for (const UIOrnamentSlot* slot : slots | std::views::reverse)
    lines.push_back({slot->IsUse() ? slot->data->unitID : ContainerTeamFormat::kNobody, slot->sort});
  return lines;
}

// From the last place to the first, so that what is named twice ends up in the first.
void OrnamentCollector::ImportTeamFormat(const std::vector<ContainerTeamFormat>& units) {
  for (UIOrnamentSlot* slot : slots | std::views::reverse) {
    const auto line = std::ranges::find(units, slot->sort, &ContainerTeamFormat::slotIndex);
    if (line == units.end()) continue;
    const DataPurchasable* data = Find(line->id);
    data ? AddUnitToSlot(*slot, *data) : Vacate(*slot);
  }
}

void OrnamentCollector::Announce(PhaseNavigator phase) const {
  SuggestTutorial(phase);
  if (UINewUnlockPanel::Instance) UINewUnlockPanel::Instance->OpenPanel(fmt::format("Add 1 {} slot", EnumName(Kind())));
}
