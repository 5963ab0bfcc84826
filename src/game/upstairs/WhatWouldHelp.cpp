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
#include "collections/upgrades/Growth.h"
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

std::vector<DataTypeEquipment> SparePieces() {
  const InventoryItemSystem& bag = *InventoryItemSystem::Instance;
  std::vector<DataTypeEquipment> pieces;
  for (const ItemContainer& entry : bag.Items())
    if (entry.itemType == ItemType::Equipment && entry.EquippedBy.empty()) pieces.push_back(bag.GetEquipment(entry.itemID).value());
  return pieces;
}

// The hero on the castle to whom one of the spare pieces brings the most, of those with an empty place for it.
UIUnitSlot* HeroWhoLacksGear() {
  UIUnitSlot* neediest = nullptr;
  float most = 0;
  const std::vector<DataTypeEquipment> pieces = SparePieces();
  for (UIUnitSlot* slot : HeroCollectorControl::Instance->slots) {
    if (!slot->HoldsOwnUnit()) continue;
    for (const DataTypeEquipment& piece : pieces) {
      if (EquipmentUtility::LoadEquipment(piece.equipmentType, slot->data->unitID, UnitType::Hero)) continue;
      const float gain = Growth::ByWearing(piece, *slot->data);
      if (gain > most) std::tie(neediest, most) = std::pair(slot, gain);
    }
  }
  return neediest;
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

void FindAdvice(std::vector<Advice>& advice) {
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
  if (const std::optional<Growth::Step> step = Growth::BestStep(*HeroCollectorControl::Instance)) {
    const std::string why = fmt::format("{} {}", step->slot->data->unitName, step->promotion ? "can be promoted." : "gains the most now.");
    advice.insert(advice.begin() + !advice.empty(),
                  {"Make your heroes stronger", why, "icons/swords", [hero = step->slot] { hero->button->Tap(); }});
  }
}

}  // namespace

// It is asked for while a battle is settled, and that must come to its end without advice too.
std::vector<Advice> Upstairs::WhatWouldHelp() {
  std::vector<Advice> advice;
  Guard("advice", nullptr, [&advice] { FindAdvice(advice); });
  return advice;
}
