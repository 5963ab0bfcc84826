#include "town/items/ItemScenes.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/hud/Shortcuts.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "town/chests/UILootBoxPanel.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/FallingLoot.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemDrop.h"
#include "town/items/ItemMechanic.h"
#include "town/items/screens/InventoryPanelControl.h"
#include "town/items/screens/UIInventoryPanel.h"
#include "town/items/screens/UIItemDetailPanel.h"
#include "town/items/screens/UISellItemAmount.h"

namespace {

using Words = const Play::Arguments&;

int NumberAt(Words words, size_t index) {
  if (index >= words.size()) throw PlayFailure("a number is missing");
  return Saturate<int>(Play::Number(words[index]));
}

void GrantItem(Play&, Words words) {
  const int amount = NumberAt(words, 1);
  InventoryItemSystem::Instance->AddItem({.itemID = words[0], .amount = amount});
}

void GrantPiece(Play&, Words words) {
  const int seed = NumberAt(words, 0);
  const std::optional<ItemTier> tier = words.size() > 1 ? ParseEnum<ItemTier>(words[1]) : std::nullopt;
  if (!tier) throw PlayFailure("the tier is one of D, C, B, A and S");
  InventoryItemSystem::Instance->AddEquipment(
      EquipmentGenerate::GetEquipmentByTier(seed, words.size() > 2 ? NumberAt(words, 2) : 0, *tier));
}

void GrantPieces(Play&, Words words) {
  for (int left = NumberAt(words, 0); left > 0; --left)
    InventoryItemSystem::Instance->AddEquipment(EquipmentGenerate::GetRNGEquipment(ItemTier::D, ItemTier::S));
}

}  // namespace

void AddItems(const MainScene& scene) {
  Object& services = scene.services.AddChild("Items");
  services.Add<InventoryItemSystem>();
  services.Add<ItemMechanic>();
  services.Add<ItemDrop>().fallingLoot = &AddFallingLoot(*scene.hudParts.top);

  auto& control = services.Add<InventoryPanelControl>();
  control.inventoryPanel = scene.registry.inventoryPanel = &AddInventoryPanel(scene.panels);
  control.detailPanel = scene.registry.uiItemDetailPanel = &AddItemDetailPanel(scene.panels, *control.inventoryPanel->page);
  control.amountPanel = &AddAmountPanel(scene.panels);
  control.lootBoxPanel = scene.registry.lootBoxPanel = &AddLootBoxPanel(scene.panels);
  control.inventoryButton = &AddShortcut(scene, Shortcut::Bag);
  control.inventoryButton->SetBTNAction([&control] { control.OpenInventory(); });
  control.newBadge = &AddShortcutBadge(*control.inventoryButton);
}

void AddItemPlayCommands(Play& play) {
  play.AddCommand("item", GrantItem);
  play.AddCommand("piece", GrantPiece);
  play.AddCommand("pieces", GrantPieces);
  play.AddCommand("all-drop", [](Play&, Words) { ItemDrop::Instance->isDropOnNormalMons = ItemDrop::Instance->isSureToDrop = true; });
}
