#include "town/items/ItemLooks.h"

#include "definitions/stores/ReadItemData.h"
#include "town/equipment/EquipmentGenerate.h"

ItemLooks ItemLooks::Of(const DataTypeItem& item) {
  return {item.itemName, ShiftTier(item.itemTier, 0), item.ToItemContainer(1).ItemContainerToIcon().sprite};
}

ItemLooks ItemLooks::Of(const ItemContainer& entry) {
  if (const std::optional<DataTypeEquipment> piece = EquipmentGenerate::GetEquipment(entry)) return Of(*piece);
  return Of(ReadItemData::Instance().GetDataItem(entry.itemID).value_or(DataTypeItem()));
}

Sprite ItemLooks::LargeIcon() const {
  const Sprite large = icon.Name() + "-large";
  return large.Exists() ? large : icon;
}
