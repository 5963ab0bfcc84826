#include "town/equipment/UIEquipmentSlot.h"

#include "app/panels/UIPanelController.h"
#include "definitions/units/DataUnit.h"
#include "player/units/PlayerContainer.h"
#include "town/equipment/EquipmentManager.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemButton.h"
#include "town/items/screens/InventoryPanelControl.h"
#include "town/items/screens/UIItemDetailPanel.h"

namespace {

constexpr float kSide = 108, kSideOnCard = 44;

std::optional<DataTypeEquipment> WornBy(const DataUnit& unit, EquipmentType type) {
  return EquipmentUtility::LoadEquipment(type, unit.unitID, unit.GetUnitType());
}

}  // namespace

void UIEquipmentSlot::Show(const DataUnit& unit) {
  const UnitType kind = unit.GetUnitType();
  const bool canWear = kind == UnitType::Hero || kind == UnitType::Leader;
  if (!canWear || !PlayerContainer::Instance->LoadPlayerContainer(unit.unitID, kind)) return ShowForeign(WornBy(unit, equipmentType));
  ShowPiece(WornBy(unit, equipmentType), [this, &unit] { InventoryPanelControl::Instance->EquipmentDetail(unit, equipmentType); });
}

void UIEquipmentSlot::ShowForeign(const std::optional<DataTypeEquipment>& piece) {
  if (!piece) return object().SetActive(false);
  ShowPiece(piece, [piece] { UIPanelController::Instance->uiItemDetailPanel->ShowNewDetailEquipment(*piece); });
}

void UIEquipmentSlot::ShowPiece(const std::optional<DataTypeEquipment>& piece, const std::function<void()>& action) {
  object().SetActive(true);
  emptyButton->Visible(!piece);
  item->button->Visible(piece.has_value());
  if (piece) item->AddEquipmentData(*piece);
  (piece ? *item->button : *emptyButton).SetBTNAction(action);
}

UIEquipmentSlot& AddEquipmentSlot(Object& parent, EquipmentType equipmentType, Vec2 center) {
  Object& place = AddGroup(parent, EnumName(equipmentType) + " slot", Box::Around(center, {kSide, kSide}));
  auto& slot = place.Add<UIEquipmentSlot>();
  slot.equipmentType = equipmentType;
  slot.emptyButton = &Theme::AddPictureButton(place, "Empty", "items/empty-place", {-7, -7, kSide + 14, kSide + 14});
  const Vec2 middle = slot.emptyButton->myBTN->Size() / 2;
  Theme::AddIcon(slot.emptyButton->object(), equipmentType == EquipmentType::Weapon ? "items/sword" : "items/ring", middle, 88).alpha =
      0.55f;
  Theme::AddIcon(slot.emptyButton->object(), "icons/plus", middle + Vec2{38, 38}, 46);
  slot.item = &AddItemButton(place, {0, 0, kSide, kSide});
  return slot;
}

void SetGroupEquipment(Object& group, const std::optional<DataTypeEquipment>& weapon, const std::optional<DataTypeEquipment>& accessory) {
  group.DestroyChildren();
  for (const std::optional<DataTypeEquipment>* piece : {&weapon, &accessory}) {
    if (!*piece) continue;
    const ItemLooks looks = ItemLooks::Of(**piece);
    Theme::AddItemCell(group, looks.name, {0, 0, kSideOnCard, kSideOnCard}).Show(looks.icon, EnumName(looks.tier));
  }
}

Object& AddGroupEquipment(Object& card, const DataUnit* ownUnit) {
  Layout& group = AddColumn(card, "Equipment", {12, 56, kSideOnCard, 98}, 6, 1);
  group.interactive = false;
  if (!ownUnit) return group;
  const auto fill = [&group, ownUnit] {
    SetGroupEquipment(group, WornBy(*ownUnit, EquipmentType::Weapon), WornBy(*ownUnit, EquipmentType::Accessory));
  };
  fill();
  InventoryItemSystem::Instance->Changed.Add(&group, fill);
  return group;
}
