#pragma once

#include <optional>
#include <string_view>

#include "definitions/items/DataTypeEquipment.h"
#include "engine/core/Component.h"

class ButtonDynamic;
class DataUnit;
class UIInventoryPanel;
class UIItemDetailPanel;
class UILootBoxPanel;
class UINotificationPoint;
class UISellItemAmount;

// Knows which thing the player has chosen, and for which unit, and carries out what is done with it. The screens are redrawn once in a
// frame in which the bag has changed, whoever changed it.
class InventoryPanelControl : public Component {
 public:
  static inline Ref<InventoryPanelControl> Instance;

  Ref<UIInventoryPanel> inventoryPanel;
  Ref<UIItemDetailPanel> detailPanel;
  Ref<UISellItemAmount> amountPanel;
  Ref<UILootBoxPanel> lootBoxPanel;
  // On the main screen; there only while the bag holds something.
  Ref<ButtonDynamic> inventoryButton;
  Ref<UINotificationPoint> newBadge;

  void OpenInventory();
  // For one of a hero's or leader's places: the piece that is worn there, or else the bag with all that fits there.
  void EquipmentDetail(const DataUnit& unit, EquipmentType equipmentType);

  void DisplayItemDetail(const DataTypeItem& item);
  void DisplayEquipmentDetail(const DataTypeEquipment& equipment);
  bool IsSelected(std::string_view itemID, int enhance) const;
  // With the number of things that the player has not seen yet.
  void ShowInventoryButton();

  // --- The buttons of the page

  void SellItemCheckAmount();
  void ConsumeItemCheckAmount();
  void Mat();
  void Upgrade();
  void Equip();
  void UnEquip();

  void OnCreate() override { Instance = this; }
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  void RefreshSoon() { SetEnabled(true); }
  // False when it is no longer in the bag.
  bool ShowSelection();
  void Sell(const DataTypeItem& item, int amount);
  void CloseInventory();

  // At most one of the two.
  std::optional<DataTypeItem> selectDataTypeItem_;
  std::optional<DataTypeEquipment> selectedEquipment_;
  // The unit from whose page the player came.
  const DataUnit* wearer_ = nullptr;
};
