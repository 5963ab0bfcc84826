#pragma once

#include "app/panels/UIPanelBase.h"
#include "definitions/items/DataTypeEquipment.h"

class DataUnit;
class ItemPage;

// Shows one item or piece with the actions that fit. The player's own things appear on the bag's right side while that is open;
// everything else gets this panel's small window.
class UIItemDetailPanel : public UIPanelBase {
 public:
  Ref<ItemPage> windowPage, bagPage;

  // --- What the player owns. The buttons act on InventoryPanelControl's selection.

  void ShowDetailItemNormal(const DataTypeItem& item);
  void ShowDetailEquipmentNormal(const DataTypeEquipment& equipment);
  // For a unit, which wears it or could.
  void ShowDetailEquipmentAble(const DataTypeEquipment& equipment, const DataUnit& unit);
  // The page on which one of these three is to be seen now.
  ItemPage* OwnedPage() const;
  void HideOwned();

  // --- Offers, and pieces that are only to be looked at

  void ShowDetailItemNormalBeforeBuy(const DataTypeItem& item, std::function<void()> buyAction);
  void ShowDetailEquipmentBeforeBuy(const DataTypeEquipment& equipment, std::function<void()> buyAction);
  void ShowNewDetailEquipment(const DataTypeEquipment& equipment);

 private:
  // Tells whether nobody wears it.
  bool ShowOwned(const DataTypeEquipment& equipment);
  ItemPage& PageForOwned();
  ItemPage& OpenWindow();
  void Offer(const Cost& price, std::function<void()> buyAction);

  Ref<ItemPage> owned_;
};

UIItemDetailPanel& AddItemDetailPanel(Object& canvas, ItemPage& bagPage);
