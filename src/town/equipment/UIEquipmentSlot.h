#pragma once

#include <functional>
#include <optional>

#include "definitions/items/DataTypeEquipment.h"
#include "engine/core/Component.h"

class ButtonDynamic;
class DataUnit;
class ItemButton;

// The place of the weapon or the accessory on a unit's page.
class UIEquipmentSlot : public Component {
 public:
  EquipmentType equipmentType = EquipmentType::Weapon;
  Ref<ButtonDynamic> emptyButton;
  Ref<ItemButton> item;

  // What the player's own unit wears there; a tap leads to the piece, or to the bag. A form on offer shows what it would take over.
  void Show(const DataUnit& unit);
  // A piece that can't be changed from here: a tap only tells about it.
  void ShowForeign(const std::optional<DataTypeEquipment>& piece);

 private:
  void ShowPiece(const std::optional<DataTypeEquipment>& piece, const std::function<void()>& action);
};

UIEquipmentSlot& AddEquipmentSlot(Object& parent, EquipmentType equipmentType, Vec2 center);

// Small pictures of these pieces on a unit's card, in place of any earlier ones.
void SetGroupEquipment(Object& group, const std::optional<DataTypeEquipment>& weapon, const std::optional<DataTypeEquipment>& accessory);
// The group for them on a card. For the player's own unit it fills itself, and follows the bag.
Object& AddGroupEquipment(Object& card, const DataUnit* ownUnit = nullptr);
