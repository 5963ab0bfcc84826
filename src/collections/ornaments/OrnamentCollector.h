#pragma once

#include <string_view>
#include <vector>

#include "collections/ornaments/UIOrnamentSlot.h"
#include "collections/rows/UnitCollectorBase.h"
#include "definitions/buildings/DataPurchasable.h"

class OrnamentDetailPanel;

// A row of banners or flags. They are bought once, have neither level nor forms, and hang in at most one place each.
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

  void SelectedData(const DataPurchasable* data) { selected_ = data; }

  // Opens the row's list, or builds it anew, with the page of what is selected.
  void ShowLists();
  void ShowUnitDetail(const DataPurchasable& data);

  bool IsOwned(const DataPurchasable& data) const;
  // Pays for it and hangs it in that place if it is empty. False, and nothing changes, when it is owned, locked or too dear.
  bool Purchase(const DataPurchasable& data, int index);

  bool IsSelectedSlotInUse() const { return HasSlot(selectedSlot) && slots[selectedSlot]->IsUse(); }
  bool CheckDeployed(const DataPurchasable& data) const { return GetMySlot(data) != nullptr; }
  // False for a closed place.
  bool Equip(const DataPurchasable& data, int index);
  void RemoveUnitOnSlot(const DataPurchasable& data);

  PlaceHint HintFor(int index) const override;
  bool HasRecruit() const override { return Suggest() != nullptr; }

 protected:
  // A new object with this row's kind of Ornament.
  virtual Object& CreateClone(Object& place) const = 0;
  virtual void ReportPurchase() const {}

  void OnSlotTapped(int index) override;
  // Whatever a line names is hung up, even if its record has been lost.
  std::string AdmittedForm(const std::string& id) const override { return Find(id) ? id : ""; }
  std::string_view Occupant(int index) const override;
  void Man(int index, const std::string& id) override;
  void Vacate(int index) override;
  void RecordPlaces() const override;
  int RecordedPlace(const std::string& id) const override;

 private:
  UIOrnamentSlot* GetMySlot(const DataPurchasable& data) const;
  // For an empty place: one that waits in reserve, else the cheapest on sale; null when there is neither.
  const DataPurchasable* Suggest() const;

  const DataPurchasable* selected_ = nullptr;
};
