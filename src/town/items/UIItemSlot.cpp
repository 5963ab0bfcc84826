#include "town/items/UIItemSlot.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "definitions/stores/ReadItemData.h"

UIItemSlot& UIItemSlot::Init(const ItemPack& pack) {
  if (!pack.IsUnit()) return Init(pack.GetItem().ItemContainerToIcon());
  object().name = pack.IdItem();
  cell_.Show("icons/star", EnumName(ItemTier::S), fmt::format("Lv.{}", pack.amount));
  return *this;
}

UIItemSlot& UIItemSlot::Init(const IconItem& item) {
  using namespace ExtensionNumberFormat;
  const ItemScriptable* definition = ReadItemData::Instance().Find(item.itemID);
  const bool isTime = item.itemID == ReadItemData::ID_AUTO_BATTLE;
  object().name = item.itemID;
  cell_.Show(item.sprite, EnumName(definition ? ShiftTier(definition->itemTier, 0) : ItemTier::S),
             isTime ? FormatTimeValue(item.itemAmount) : FormatValue(item.itemAmount));
  return *this;
}

UIItemSlot& AddItemSlot(Object& parent, Box box) {
  const BuildScope building;
  const Theme::ItemCell cell = Theme::AddItemCell(parent, "Reward", box);
  cell.button.myBTN->interactive = false;
  return cell.button.object().Add<UIItemSlot>(cell);
}
