#pragma once

#include "app/Theme.h"
#include "town/items/ItemLooks.h"

// One item or piece that can be tapped: frame, icon, the letter of its tier, amount or level, and the marks for worn and new. Whoever
// places it gives `button` its action. Plays find it by the item's name.
class ItemButton : public Component {
 public:
  Ref<ButtonDynamic> button;
  Ref<Image> tierPlate;
  Ref<Text> tierText;
  Ref<Object> wornMark, newMark;

  void Show(const ItemLooks& looks, std::string number = {}, bool isWorn = false);
  // An offer has no amount.
  void AddItemData(const DataTypeItem& item, std::optional<int> amount = std::nullopt);
  // With `isShowEquip` it says "E" while somebody wears the piece.
  void AddEquipmentData(const DataTypeEquipment& equipment, bool isShowEquip = false);
  void SetNewItem(bool isNew) { newMark->SetActive(isNew); }
  void SetChosen(bool isChosen) { button->edge->SetVisible(isChosen); }
};

// A square of 100 to 160.
ItemButton& AddItemButton(Object& parent, Box box = {0, 0, 124, 124});
