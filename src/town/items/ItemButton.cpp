#include "town/items/ItemButton.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "town/items/InventoryItemSystem.h"

namespace {

Object& AddMark(Object& cell, std::string name, Sprite dot, std::string letter, Vec2 center) {
  Image& mark = Theme::AddIcon(cell, dot, center, 48);
  mark.object().name = std::move(name);
  AddText(mark, std::move(letter), Box::Fill(), TextStyle{.size = 24, .shrink = false});
  mark.SetVisible(false);
  return mark;
}

}  // namespace

void ItemButton::AddItemData(const DataTypeItem& item, std::optional<int> amount) {
  Show(ItemLooks::Of(item), amount ? "× " + ExtensionNumberFormat::FormatValue(*amount) : "", false);
}

void ItemButton::AddEquipmentData(const DataTypeEquipment& equipment, bool isShowEquip) {
  const ItemContainer* entry = isShowEquip ? InventoryItemSystem::Instance->SearchItemByContainer(equipment.ToEntry()) : nullptr;
  Show(ItemLooks::Of(equipment), equipment.currentEnhance != 0 ? fmt::format("Lv.{}", equipment.currentEnhance) : "",
       entry && !entry->EquippedBy.empty());
}

void ItemButton::Show(const ItemLooks& looks, std::string number, bool isWorn) {
  const std::string tier = EnumName(looks.tier);
  object().name = looks.name;
  Theme::ItemCell{*button}.Show(looks.icon, tier, std::move(number));
  tierPlate->sprite = "items/tier-" + tier;
  tierText->text = tier;
  wornMark->SetActive(isWorn);
}

ItemButton& AddItemButton(Object& parent, Box box) {
  const BuildScope building;
  ButtonDynamic& button = Theme::AddItemCell(parent, "Item", box).button;
  Object& cell = button.object();
  auto& item = cell.Add<ItemButton>();
  item.button = &button;
  item.tierPlate = &Theme::AddIcon(cell, {}, {19, box.h - 19}, 48);
  item.tierText = &AddText(*item.tierPlate, "", Box::Fill(), TextStyle{.size = 24, .shrink = false});
  button.text->Place({40, box.h - 44, box.w - 46, 38});
  item.wornMark = &AddMark(cell, "Worn", "items/mark-worn", "E", {box.w - 16, 16});
  item.newMark = &AddMark(cell, "New", "items/mark-new", "!", {8, 8});
  return item;
}
