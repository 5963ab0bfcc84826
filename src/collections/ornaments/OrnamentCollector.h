#pragma once

#include <string_view>
#include <vector>

#include "collections/ornaments/UIOrnamentSlot.h"
#include "collections/rows/UnitCollectorBase.h"
#include "definitions/buildings/DataPurchasable.h"

class OrnamentDetailPanel;

// A row of banners or flags. They are bought once, have neither level nor forms, and hang in at most one place each. As with fighters, the
// screens select a place and a thing and then ask the row to place or remove it.
class OrnamentCollector : public UnitCollectorBase {
 public:
  std::vector<Ref<UIOrnamentSlot>> slots;
  Ref<OrnamentDetailPanel> detailPanel;

  virtual BuildingType Kind() const = 0;
  // All that the game has for this row: the owned ones first, and then by name.
  virtual std::vector<const DataPurchasable*> Catalogue() const = 0;
  virtual Cost PriceOf(const DataPurchasable& data) const = 0;
  // Null for an id that is none of this row's.
  const DataPurchasable* Find(std::string_view id) const;

  const DataPurchasable* Selected() const { return selected_; }
  void SelectedData(const DataPurchasable* data) { selected_ = data; }

  // Opens the row's list, or builds it anew, with the page of what is selected.
  void ShowLists();
  void ShowUnitDetail(const DataPurchasable& data);

  bool IsOwned(const DataPurchasable& data) const;
  // Pays for it, selects it and hangs it in the selected place if that is empty. False, and nothing changes, when it is owned, locked or
  // too dear.
  bool Purchase(const DataPurchasable& data);

  bool IsSelectedSlotInUse() const { return HasSlot(selectedSlot) && slots[selectedSlot]->IsUse(); }
  bool CheckDeployed(const DataPurchasable& data) const { return GetMySlot(data) != nullptr; }
  // Puts what is selected in the selected place, and tells whether there are both.
  bool Equip();
  // Empties the selected place.
  void ClearOnSlot();
  void RemoveUnitOnSlot(const DataPurchasable& data);

  PlaceHint HintFor(int index) const override;
  void ForgetLineUp() override;
  std::vector<ContainerTeamFormat> ExportTeamFormat() const override;
  // Whatever a line names is hung up, even if its record has been lost.
  void ImportTeamFormat(const std::vector<ContainerTeamFormat>& units) override;

 protected:
  // A new object with this row's kind of Ornament.
  virtual Object& CreateClone(Object& place) const = 0;
  virtual void ReportPurchase() const {}

  void OnSlotTapped(int index) override;
  void OnSlotClosed(int index) override { slots[index]->RemoveOldUnit(); }
  void Announce(PhaseNavigator phase) const;

 private:
  UIOrnamentSlot* GetMySlot(const DataPurchasable& data) const;
  // For an empty place: one that waits in reserve, else the cheapest on sale; null when there is neither.
  const DataPurchasable* Suggest() const;
  void AddUnitToSlot(UIOrnamentSlot& slot, const DataPurchasable& data);
  void Vacate(UIOrnamentSlot& slot);
  void SaveOnSlot(int index, const DataPurchasable& data) const;

  const DataPurchasable* selected_ = nullptr;
};
