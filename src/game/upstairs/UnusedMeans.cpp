#include "app/widgets/ButtonDynamic.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/Upstairs.h"
#include "battle/camera/CameraControl.h"
#include "battle/hud/Advice.h"
#include "battle/hud/Shortcuts.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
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

std::vector<Advice> Upstairs::UnusedMeans() {
  std::vector<Advice> means;
  const auto leadToTile = [&](Shortcut shortcut, const char* what, const char* why) {
    const Ref<ButtonDynamic> tile = Shortcuts::Instance->tiles.at(shortcut);
    if (tile->object().IsActive()) means.push_back({what, why, tile->icon->sprite, [tile] { tile->InvokeBTN(); }});
  };

  if (const Ref<UIUnitSlot> hero = HeroWhoLacksGear()) {
    const std::string why = fmt::format("Your bag has something for {}.", hero->data->unitName);
    means.push_back({"Hand out your gear", why, "items/sword", [hero] { hero->button->Tap(); }});
  }
  if (Scenes::Find<UICurrency>()->noticeSP_GlobalPower->Point() > 0)
    leadToTile(Shortcut::Power, "Spend your skill points", "They make the whole castle stronger.");
  if (UIQuestPanel::Instance->openBadge->Point() > 0) leadToTile(Shortcut::Quests, "Claim your quests", "A reward is waiting for you.");
  if (CanBuild())
    means.push_back({"Build in the town", "A place stands empty there.", "icons/town", [] { CameraControl::Instance->MoveToTown(); }});
  if (HasChests()) leadToTile(Shortcut::Bag, "Open your chests", "They are in your bag.");
  return means;
}
