#include "town/items/ItemScenes.h"

#include "app/scenes/MainScene.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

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

void AddItems(const MainScene& scene) { scene.services.AddChild<InventoryItemSystem>("Inventory"); }

void AddItemPlayCommands(Play& play) {
  play.AddCommand("item", GrantItem);
  play.AddCommand("piece", GrantPiece);
  play.AddCommand("pieces", GrantPieces);
}
