#pragma once

#include <set>
#include <vector>

#include "app/Theme.h"
#include "definitions/items/DataTypeEquipment.h"

class DataUnit;
class ItemButton;
class ItemPage;
class UIListView;

// The bag's window: what the player owns on the left, one tier or all, and the page of the chosen thing on the right.
class UIInventoryPanel : public UIPanelBase {
 public:
  // All, then S down to D.
  std::vector<Ref<ButtonDynamic>> buttonFilters;
  Ref<UIListView> list;
  Ref<Text> capacityText;
  Ref<Image> capacityFill;
  Ref<Object> inventoryFullPanel;
  Ref<ItemPage> page;

  void OpenPanel() override;
  // Lists only what that unit can wear there.
  void OpenForPlace(const DataUnit& wearer, EquipmentType place);
  void ClosePanel() override;
  void SessionCheck() override;
  // The tutorial may sweep it away and bring it back, but not while it lies over a unit's page to choose from.
  bool IsResumePanelAble() const override { return wearer_ == nullptr; }

  // The index of a filter button. It is kept for the next opening.
  void SetFilter(int filter);
  void RefreshInventory();
  // Opens the page of what has moved up to where the chosen thing was; after an opening, of the first.
  void ChooseNext();

  void OnUpdate() override;

 private:
  struct Cell {
    Ref<ItemButton> button;
    std::string itemID;
    int enhance;
  };

  void Open();
  std::vector<ItemContainer> ListedEntries() const;
  bool Passes(ItemTier tier) const;
  bool Passes(const DataTypeEquipment& piece) const;
  void AddItems(Object& grid, const std::vector<ItemContainer>& entries);
  void AddEquipment(Object& grid, const std::vector<ItemContainer>& entries);
  ItemButton& AddCell(Object& grid, const ItemContainer& entry, std::function<void()> display);
  void ShowMarks();
  void ShowCapacityText();

  std::vector<Cell> itemButtonList_;
  // In that list.
  size_t next_ = 0;
  // The ids that wear the mark for what is new.
  std::set<std::string> marked_;
  // Null while the whole bag is listed.
  const DataUnit* wearer_ = nullptr;
  EquipmentType place_ = EquipmentType::None;
  int lastFilter_ = 0;
};

UIInventoryPanel& AddInventoryPanel(Object& canvas);
