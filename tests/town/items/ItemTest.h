#pragma once

#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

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
  static void FillBag(int roomLeft = 0) {
    for (int seed = 900'000; Bag().InventoryCapacityLeft() > roomLeft; ++seed) GivePiece(seed);
  }

  static void Save() {
    SaveDataManager::Instance->SaveOnCloudStorage(true);
    RunSeconds(0.5f);
  }
};
