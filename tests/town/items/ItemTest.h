#pragma once

#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

// Of the next piece of tier S that fits; never the same twice.
inline int SeedOf(const std::function<bool(const DataTypeEquipment&)>& fits) {
  static int seed = 1000;
  while (!fits(EquipmentGenerate::GetEquipmentByTier(++seed, 0, ItemTier::S))) {
  }
  return seed;
}

// The game, with short ways to the bag and the wallet.
class ItemTest : public GameTest {
 protected:
  static InventoryItemSystem& Bag() { return *InventoryItemSystem::Instance; }
  static CurrencyStorages& Wallet() { return *CurrencyStorages::Instance; }
  static int Held(std::string_view id) { return Bag().GetAmountItem(id); }

  static void Give(std::string id, int amount) { Bag().AddItem({.itemID = std::move(id), .amount = amount}); }
  static DataTypeEquipment GivePiece(int seed, ItemTier tier = ItemTier::D, int enhance = 0) {
    const DataTypeEquipment piece = EquipmentGenerate::GetEquipmentByTier(seed, enhance, tier);
    Bag().AddEquipment(piece);
    return piece;
  }
  // One of tier S that is as the test needs it.
  static DataTypeEquipment GivePiece(const std::function<bool(const DataTypeEquipment&)>& fits) {
    return GivePiece(SeedOf(fits), ItemTier::S);
  }
  static void FillBag(int roomLeft = 0) {
    for (int seed = 900'000; Bag().InventoryCapacityLeft() > roomLeft; ++seed) GivePiece(seed);
  }

  static void Save() {
    SaveDataManager::Instance->SaveAtOnce();
    RunSeconds(0.5f);
  }
};
