#pragma once

#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "definitions/items/DataTypeEquipment.h"
#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"

// The bag. Every item reaches the player through here; currencies are passed on to the wallet. Only equipment is capped, and a piece that
// doesn't fit becomes a chest, so no grant is ever refused for lack of room.
//
// "Save" here means the document in memory. Whoever must not pay twice asks SaveDataManager for a save afterwards. A pointer to an entry
// holds until the bag changes, so don't keep one.
class InventoryItemSystem : public FetchDataBase {
 public:
  static inline Ref<InventoryItemSystem> Instance;
  static constexpr int MAX_INVENTORY = 300;

  Event<> Changed;
  // Pieces that did not fit have become chests: a moment after the last of them.
  Event<> Overflowed;

  const std::vector<ItemContainer>& Items() const { return items_; }

  // Coins, crystals and the like go to the wallet, as a gift. An amount below 1 grants nothing.
  void AddItem(ItemContainer item, bool isAutoUpdate = true, bool isAutoSave = true);
  // From the last to the first, with one save and one refresh.
  void AddItems(std::span<const ItemContainer> items);
  void AddEquipment(const DataTypeEquipment& equipment) { AddItem(equipment.ToEntry()); }
  // False when there is no such stack. Asking for more than it holds takes it all.
  bool RemoveItem(const ItemContainer& item, bool isAutoUpdate = true, bool isAutoSave = true);
  bool RemoveEquipment(const DataTypeEquipment& equipment) { return RemoveItem(equipment.ToEntry()); }
  // Raises one owned piece to the level of `newEquipment`. It stays on its wearer.
  void ItemEnhance(const DataTypeEquipment& newEquipment);

  const ItemContainer* SearchItemByID(std::string_view id) const;
  // Of the same id and enhance level.
  const ItemContainer* SearchItemByContainer(const ItemContainer& container) const;
  // The piece of that id; of several, the worn one.
  std::optional<DataTypeEquipment> GetEquipment(std::string_view id) const;
  // For a currency, the wallet's balance.
  int GetAmountItem(std::string_view id) const;
  bool IsMaterialsEnough(std::string_view id, int need) const { return GetAmountItem(id) >= need; }

  void UnitEquipItem(const DataTypeEquipment& equipment, const std::string& unitID);
  void UnitUnEquipItem(std::string_view itemID);
  // What the pieces that a unit wears add to one stat.
  ContainerValueOperate GetItemStats(std::string_view unitID, UnitType unitType, ModifyStatsType type) const;

  void SaveAllItem();
  void InventoryUpdate();

  // The marks of what the player has not looked at yet. They stay on this device.
  void AddNewItem(const std::string& id);
  // Tells whether there was a mark.
  bool RemoveNewItem(std::string_view id) { return std::erase(newItems_, id) > 0; }
  void ResetNewItem() { newItems_.clear(); }
  bool IsNewItem(std::string_view id) const;
  // New ones first, then by rising tier, then by name.
  std::vector<ItemContainer> ItemsNewSort() const;

  int ContEquipments() const;
  bool IsMaxInventory() const { return ContEquipments() >= MAX_INVENTORY; }
  int InventoryCapacityLeft() const { return MAX_INVENTORY - ContEquipments(); }

  void OnCreate() override;
  void OnClodDataLoaded() override;
  void OnQuit() override;

 private:
  ItemContainer* FindStack(const ItemContainer& like);
  const ItemContainer* FindPiece(std::string_view id) const;
  ItemContainer ChestInsteadOf(const ItemContainer& piece);
  Routine TellOfOverflow();

  std::vector<ItemContainer> items_;
  std::vector<std::string> newItems_;
  RoutineHandle overflow_;
  DocumentLink document_;
};
