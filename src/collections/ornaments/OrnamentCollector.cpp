/*
 * Runs a row of banners or flags, from the tap on a place to the saved record. A tap selects an
 * ornament and opens the list, and selected_ carries that choice to the page beside it.
 * PlayerContainer knows what is owned, while the slots know what hangs where; RecordPlaces copies
 * the second into the first. Equipping and removing both end in SaveFormat. Occupant, Man and
 * Vacate give the base class its access to single places.
 */
#include "collections/ornaments/OrnamentCollector.h"

#include <algorithm>

#include "app/debug/PlayerHistory.h"
#include "app/helpers/JDebug.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/ornaments/OrnamentDetailPanel.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

// The vector is a temporary, but the result points to the definition itself and stays valid after
// it is gone.
const DataPurchasable* OrnamentCollector::Find(std::string_view id) const {
  const std::vector<const DataPurchasable*> all = Catalogue();
  const auto found = std::ranges::find(all, id, &DataPurchasable::unitID);
  return found == all.end() ? nullptr : *found;
}

// Owning an ornament means having a record in the player's container; where it hangs does not
// matter.
bool OrnamentCollector::IsOwned(const DataPurchasable& data) const {
  return PlayerContainer::Instance->LoadBuildingPlayerContainer(data.unitID, Kind()) != nullptr;
}

// Definitions are compared by address, so Catalogue and Find have to hand out the same object for
// an ornament each time.
UIOrnamentSlot* OrnamentCollector::GetMySlot(const DataPurchasable& data) const {
  const auto found = std::ranges::find_if(slots, [&](const UIOrnamentSlot* slot) { return slot->data == &data; });
  return found == slots.end() ? nullptr : found->Get();
}

const DataPurchasable* OrnamentCollector::Suggest() const {
  std::vector<const DataPurchasable*> free = Catalogue();
  // Drops what already hangs somewhere and what is neither owned nor unlocked. IsUnlockLock is
  // true when the ornament may be bought.
  std::erase_if(free, [this](const DataPurchasable* data) {
    return CheckDeployed(*data) || !(IsOwned(*data) || PlayerUnlockUnit::Instance->IsUnlockLock(*data));
  });
  // std::ranges::min must not be given an empty range.
  if (free.empty()) return nullptr;
  // An owned ornament counts as -1 and so comes before any price: among costs of 300 and 120 and
  // one owned, the owned one wins, and without it the one for 120. Between equals, the first in
  // the catalogue is taken.
  return std::ranges::min(free, {}, [this](const DataPurchasable* data) { return IsOwned(*data) ? -1 : PriceOf(*data).cost; });
}

// An occupied place gets no hint, nor does one for which nothing is left. Otherwise the hint
// depends on the suggested ornament alone: it must be owned already or affordable now.
PlaceHint OrnamentCollector::HintFor(int index) const {
  const DataPurchasable* data = slots[index]->IsUse() ? nullptr : Suggest();
  if (!data) return PlaceHint::None;
  const Cost price = PriceOf(*data);
  return IsOwned(*data) || CurrencyStorages::Instance->CheckEnoughCurrency(price.costType, price.cost) ? PlaceHint::Fill : PlaceHint::None;
}

void OrnamentCollector::OnSlotTapped(int index) {
  UnitCollectorBase::OnSlotTapped(index);
  // The selection has to be set before ShowLists, which opens its page. With no suggestion it is
  // null, and the list turns to no page.
  SelectedData(slots[index]->IsUse() ? slots[index]->data : Suggest());
  ShowLists();
}

void OrnamentCollector::ShowLists() {
  MenuListPanel& list = MenuListPanel::Get();
  list.PrepareMenuListPanel(EnumName(Kind()), [this] { ShowLists(); });
  for (const DataPurchasable* data : Catalogue()) {
    UICardUnitMenuList& card = list.CreateCard(*ExhibitOf(data->unitID), CheckDeployed(*data), [this, data] { ShowUnitDetail(*data); });
    // Owned ornaments skip the lock check and so are not tagged as new. Neither they nor locked
    // ones show a price.
    if (IsOwned(*data) || CardLooks::SetFilterLock(card, *data)) continue;
    const Cost price = PriceOf(*data);
    CardLooks::SetPrice(card, price.costType, price.cost);
  }
  if (IsSelectedSlotInUse()) {
    // The list is built again after clearing, because the used marks and the clear button itself
    // depend on what hangs in the slots.
    list.SetClickClearPanel([this] {
      ClearOnSlot(selectedSlot);
      ShowLists();
    });
  }
  list.OpenPanel();
  // The selection survives a rebuild, so the same page comes back with the new cards.
  if (selected_) ShowUnitDetail(*selected_);
}

void OrnamentCollector::ShowUnitDetail(const DataPurchasable& data) {
  SelectedData(&data);
  detailPanel->DisplayDetail(data);
}

// Ownership and lock are checked before the payment, so nothing is charged for an ornament that
// fails either.
bool OrnamentCollector::Purchase(const DataPurchasable& data, int index) {
  if (IsOwned(data) || !PlayerUnlockUnit::Instance->IsUnlockLock(data)) return false;
  const Cost price = PriceOf(data);
  if (!MyPurchasedController::Instance->PurchasedBuilding(data.unitID, price.cost, Kind(), price.costType)) return false;
  // Hanging it comes after the payment, since RecordPlaces can store a place only in the record of
  // something owned. If the place is taken or closed, the purchase still stands and the ornament
  // waits in reserve.
  if (HasSlot(index) && !slots[index]->IsUse()) Equip(data, index);
  PlayerActivityCount::AddActivity(Priority::Normal);
  ReportPurchase();
  return true;
}

// A closed place is turned down before anything is changed, noted or saved.
bool OrnamentCollector::Equip(const DataPurchasable& data, int index) {
  if (!IsOpen(index)) return false;
  Choose(data.unitID, index);
  PlayerHistory::Note(fmt::format("Equip {}  {}", EnumName(Kind()), data.unitName));
  SaveFormat();
  return true;
}

void OrnamentCollector::RemoveUnitOnSlot(const DataPurchasable& data) {
  Free(PlaceOf(data.unitID));
  PlayerHistory::Note(fmt::format("Remove {}  {}", EnumName(Kind()), data.unitName));
  SaveFormat();
}

// An empty view stands for an empty place. Otherwise the view refers to the definition's own id
// and copies nothing.
std::string_view OrnamentCollector::Occupant(int index) const {
  return slots[index]->IsUse() ? slots[index]->data->unitID : std::string_view();
}

// The result of Find is used unchecked, so the id must belong to this row; AdmittedForm turns any
// other into an empty one.
void OrnamentCollector::Man(int index, const std::string& id) {
  const DataPurchasable& data = *Find(id);
  slots[index]->InitUnitSlot(data, CreateClone(slots[index]->object()));
  JDebug::SetMessage(fmt::format("Init {} Slot : {} : {}", Kind(), data.unitID, data.unitName));
}

// The message comes first, while the slot still holds the ornament it names.
void OrnamentCollector::Vacate(int index) {
  JDebug::SetMessage(fmt::format("RemoveOld{} : {}", Kind(), slots[index]->data->unitID));
  slots[index]->RemoveOldUnit();
}

void OrnamentCollector::RecordPlaces() const {
  PlayerContainer& possessions = *PlayerContainer::Instance;
  // The loop variable is a reference, so the places are written into the container's own records
  // before they are saved. Just the owned ornaments are visited: one that hangs without a record
  // leaves no trace here.
  for (PlayerBuildingContainer& owned : *possessions.LoadTypePlayerBuildingContainer(Kind())) owned.slot = PlaceOf(owned.id);
  possessions.SaveBuildingPlayerContainer(Kind());
}

// An ornament without a record is reported as not placed, the same as one that waits in reserve.
int OrnamentCollector::RecordedPlace(const std::string& id) const {
  const std::vector<PlayerBuildingContainer>& owned = *PlayerContainer::Instance->LoadTypePlayerBuildingContainer(Kind());
  const auto record = std::ranges::find(owned, id, &PlayerBuildingContainer::id);
  return record == owned.end() ? kNotPlaced : record->slot;
}
