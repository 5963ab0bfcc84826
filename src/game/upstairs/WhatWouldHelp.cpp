#include "app/widgets/ButtonDynamic.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/Upstairs.h"
#include "battle/camera/CameraControl.h"
#include "battle/hud/Advice.h"
#include "battle/hud/Shortcuts.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Image.h"
#include "live/quests/UIQuestPanel.h"
#include "player/wallet/UICurrency.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingData.h"
#include "town/equipment/EquipmentManager.h"
#include "town/items/InventoryItemSystem.h"

namespace {

// The empty places on the castle for which the player has somebody, or the price.
std::vector<UISlotbuttonUnitBase*> PlacesToFill() {
  const std::array<const UnitCollectorBase*, 5> rows{HeroCollectorControl::Instance, LeaderCollectorControl::Instance,
                                                     TowerCollectorControl::Instance, BannerCollectorControl::Instance,
                                                     FlagCollectorControl::Instance};
  std::vector<UISlotbuttonUnitBase*> places;
  for (const UnitCollectorBase* row : rows)
    for (UISlotbuttonUnitBase* place : row->castleSlotButtons)
      if (place->IsUnlocked() && row->HintFor(place->buttonIndex) == PlaceHint::Fill) places.push_back(place);
  return places;
}

// A hero on the castle with an empty place for one of the spare pieces.
UIUnitSlot* HeroWhoLacksGear() {
  const InventoryItemSystem& bag = *InventoryItemSystem::Instance;
  for (const ItemContainer& entry : bag.Items()) {
    if (entry.itemType != ItemType::Equipment || !entry.EquippedBy.empty()) continue;
    const std::optional<DataTypeEquipment> piece = bag.GetEquipment(entry.itemID);
    if (!piece) continue;
    for (UIUnitSlot* slot : HeroCollectorControl::Instance->slots) {
      if (!slot->IsUse() || slot->isChampion || !EquipmentUtility::Fits(*slot->data, *piece)) continue;
      if (!EquipmentUtility::LoadEquipment(piece->equipmentType, slot->data->unitID, UnitType::Hero)) return slot;
    }
  }
  return nullptr;
}

bool HasChests() {
  return std::ranges::count(InventoryItemSystem::Instance->Items(), ItemType::Consumable, &ItemContainer::itemType) > 0 &&
         !InventoryItemSystem::Instance->IsMaxInventory();
}

bool CanBuild() {
  const BuildingCollectControl& town = *BuildingCollectControl::Instance;
  const auto waitsForAPlace = [](const BuildingData* building) { return building->IsUnLock() && !building->IsActive(); };
  return town.notificationPoint->Point() > 0 && std::ranges::any_of(town.prefabBuildingList, waitsForAPlace);
}

}  // namespace

std::vector<Advice> Upstairs::WhatWouldHelp() {
  std::vector<Advice> advice;
  const auto leadToTile = [&](Shortcut shortcut, const char* what, const char* why) {
    const Ref<ButtonDynamic> tile = Shortcuts::Instance->tiles.at(shortcut);
    if (tile->object().IsActive()) advice.push_back({what, why, tile->icon->sprite, [tile] { tile->InvokeBTN(); }});
  };

  if (const auto places = PlacesToFill(); !places.empty()) {
    const std::string why =
        places.size() == 1 ? "A place on your castle is free." : fmt::format("{} places on your castle are free.", places.size());
    advice.push_back(
        {"Fill the empty places", why, "castle/hint-fill", [place = Ref<UISlotbuttonUnitBase>(places.front())] { place->Tap(); }});
  }
  if (const Ref<UIUnitSlot> hero = HeroWhoLacksGear()) {
    const std::string why = fmt::format("Your bag has something for {}.", hero->data->unitName);
    advice.push_back({"Hand out your gear", why, "items/sword", [hero] { hero->button->Tap(); }});
  }
  if (Scenes::Find<UICurrency>()->noticeSP_GlobalPower->Point() > 0)
    leadToTile(Shortcut::Power, "Spend your skill points", "They make the whole castle stronger.");
  if (UIQuestPanel::Instance->openBadge->Point() > 0) leadToTile(Shortcut::Quests, "Claim your quests", "A reward is waiting for you.");
  if (CanBuild())
    advice.push_back({"Build in the town", "A place stands empty there.", "icons/town", [] { CameraControl::Instance->MoveToTown(); }});
  if (HasChests()) leadToTile(Shortcut::Bag, "Open your chests", "They are in your bag.");
  // What stands empty or lies unused costs least. Right behind the first of that comes the hero.
  if (const Ref<UIUnitSlot> hero = HeroCollectorControl::Instance->BestToRaise()) {
    const std::string why = fmt::format("{} gains the most now.", hero->data->unitName);
    advice.insert(advice.begin() + !advice.empty(), {"Make your heroes stronger", why, "icons/swords", [hero] { hero->button->Tap(); }});
  }
  return advice;
}
