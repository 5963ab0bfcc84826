#include <climits>

#include "battle/Upstairs.h"
#include "battle/hud/Advice.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "player/units/ExtensionCloudData.h"
#include "player/units/PlayerContainer.h"
#include "town/forge/CraftItemBase.h"
#include "town/items/ExtensionItem.h"
#include "town/items/ItemTest.h"

namespace {

using testing::ElementsAre;
using InventoryTest = ItemTest;

std::vector<std::string> IdsOf(const std::vector<ItemContainer>& items) {
  std::vector<std::string> ids;
  for (const ItemContainer& item : items) ids.push_back(item.itemID);
  return ids;
}

TEST_F(InventoryTest, StacksByIdAndLevelAndIsThereAfterARestart) {
  Give("i001", 5);
  Give("i001", 7);
  GivePiece(-123, ItemTier::A);
  GivePiece(-123, ItemTier::A);
  GivePiece(-123, ItemTier::A, 3);
  const std::vector<ItemContainer> before = Bag().Items();
  EXPECT_THAT(IdsOf(before), ElementsAre("i001", "-123", "-123"));
  EXPECT_EQ(Held("i001"), 12);
  EXPECT_EQ(Held("-123"), 2);

  Save();
  RestartGame();
  EXPECT_EQ(Bag().Items(), before);
}

TEST_F(InventoryTest, SenselessGrantsAndRemovalsChangeNothing) {
  const int64_t coins = Wallet().Coin();
  Give("i001", INT_MAX);
  Give("i001", INT_MAX);
  Give("i001", -5);
  Give("iCOIN", -5);
  Give("no such thing", 1);
  EXPECT_FALSE(Bag().RemoveItem({.itemID = "i001", .amount = -5}));
  EXPECT_FALSE(Bag().RemoveItem({.itemID = "i002", .amount = 1}));

  EXPECT_THAT(IdsOf(Bag().Items()), ElementsAre("i001"));
  EXPECT_EQ(Held("i001"), INT_MAX);
  EXPECT_EQ(Wallet().Coin(), coins);
  EXPECT_THAT(TakeWarnings(), testing::Contains(testing::HasSubstr("no such thing")));
}

TEST_F(InventoryTest, AnItemThatIsNoLongerInTheGameIsKeptAndPassesForNoPiece) {
  GivePiece(1);
  FB_SaveData document = *SaveDataController::TemporarySave();
  document.InventoryList.push_back({.ItemID = "il099", .Amount = 2});
  SaveDataController::SetTemporarySave(document);
  RunSeconds(1);
  EXPECT_EQ(Held("il099"), 2);
  EXPECT_EQ(Bag().ContEquipments(), 1);
  EXPECT_THAT(Upstairs::WhatWouldHelp(), testing::Contains(testing::Field(&Advice::what, "Hand out your gear")));
}

TEST_F(InventoryTest, AFullBagTurnsPiecesIntoChestsAndStillTakesShards) {
  FillBag();
  int notices = 0;
  Bag().Overflowed.Add([&] { ++notices; });
  ExtensionItem::AddItemsByItemPacks(std::vector<ItemPack>{{ItemShortcut::ShardB, "", 100}});
  GivePiece(1, ItemTier::S);
  RunSeconds(1);
  GivePiece(2, ItemTier::C);
  GivePiece(3, ItemTier::D);
  RunSeconds(1);
  EXPECT_EQ(notices, 0);
  RunSeconds(1);

  EXPECT_EQ(notices, 1);
  EXPECT_EQ(Bag().ContEquipments(), 300);
  EXPECT_EQ(Held("i003"), 100);
  EXPECT_EQ(Held("il004"), 1);
  EXPECT_EQ(Held("il001"), 2);
}

TEST_F(InventoryTest, WhatIsForgedIntoAFullBagIsKeptWithItsPrice) {
  FillBag();
  Wallet().AddCoin(55'000, Gain::Gift);
  Save();
  EquipmentCraft().CraftItem(ItemTier::D);
  RunSeconds(1.2f);
  RestartGame();
  EXPECT_EQ(Wallet().Coin(), 0);
  EXPECT_EQ(Held("il001"), 1);
}

TEST_F(InventoryTest, RewardLinesGoWhereTheyBelong) {
  const int64_t coins = Wallet().Coin();
  const int crystals = Wallet().Crystal();
  Wallet().goldBoost = 100;
  const std::vector<ItemPack> reward{{ItemShortcut::ChestC, "", 1}, {ItemShortcut::Crystal, "", 5},
                                     {ItemShortcut::None, "", 9},   {ItemShortcut::CoinWave, "", 10},
                                     {ItemShortcut::ShardD, "", 3}, {ItemShortcut::Custom, "h005t1c1", 2}};
  ExtensionItem::AddItemsByItemPacks(reward);

  EXPECT_THAT(IdsOf(Bag().Items()), ElementsAre("il002", "i001"));
  EXPECT_EQ(Wallet().Crystal(), crystals + 5);
  EXPECT_EQ(Wallet().Coin(), coins + FormulaCurrency::GetPoolCoinInWave(10));
  const PlayerUnitContainer* hero = PlayerContainer::Instance->LoadPlayerContainer("h005t1c1", UnitType::Hero);
  ASSERT_TRUE(hero);
  EXPECT_EQ(hero->sharedLevel, 2);
}

TEST_F(InventoryTest, ARewardLineIsStoredAsItIsReadAgain) {
  using namespace ExtensionItem;
  for (const ItemPack& line : {ItemPack{ItemShortcut::ShardD, "", 3}, {ItemShortcut::CoinWave, "", 10}, {ItemShortcut::CoinWave, "", -1}})
    EXPECT_EQ(ItemFBITotemPack(ItemPackToItemFB(line).value()), line);
  EXPECT_FALSE(ItemPackToItemFB({ItemShortcut::Custom, "h005t1c1", 2}));
}

TEST_F(InventoryTest, NewThingsAreListedFirstThenByRisingTier) {
  GivePiece(5, ItemTier::S);
  GivePiece(6, ItemTier::D);
  for (const char* seen : {"5", "6"}) Bag().RemoveNewItem(seen);
  GivePiece(7, ItemTier::A);
  EXPECT_THAT(IdsOf(Bag().ItemsNewSort()), ElementsAre("7", "6", "5"));
  Bag().ResetNewItem();
  EXPECT_THAT(IdsOf(Bag().ItemsNewSort()), ElementsAre("6", "7", "5"));
}

TEST(StoredOfferTest, ItsPriceIsNeverScaledAgain) {
  const std::vector<FB_DataTypeItem> stored{{"i001", "Iron Shard", ItemType::Material, ItemTier::D, {CostType::Crystal, 30, false}, 0}};
  const FB_Cost again = ExtensionCloudData::ConvertToFbBlackMarketItem(ExtensionCloudData::LoadBlackMarketItem(stored)).front().Price;
  EXPECT_EQ(again.Cost, 30);
  EXPECT_FALSE(again.IsRounded);
}

}  // namespace
