/*
 * Checks enhancing, crafting and selling: each test sets up known coins, shards or pieces, acts
 * through ItemMechanic or EquipmentDisintegrate, and compares the wallet or bag afterwards. Where
 * the outcome of enhancing is left to chance, a test either pins the roll or tries often enough
 * for a success to be certain.
 */
#include <climits>

#include "definitions/random/GameSystemSeed.h"
#include "definitions/random/RandomSystemSeed.h"
#include "definitions/stores/ReadItemData.h"
#include "town/equipment/EquipmentDisintegrate.h"
#include "town/items/ItemMechanic.h"
#include "town/items/ItemTest.h"

namespace {

using enum ItemTier;

// Enhancing, crafting and selling.
class WorkshopTest : public ItemTest {
 protected:
  static bool Enhance(DataTypeEquipment& piece) { return ItemMechanic::Instance->Enhancement.Enhance(piece); }

  // Searches upward from 1 for the first seed that loses even a 99 percent roll, then pins it so
  // that later enhancing rolls repeat the loss. The assignment replaces the whole set of fixed
  // seeds.
  static void LoseEveryRoll() {
    int seed = 1;
    while (RandomSystemSeed::RandomPercent(SeedType::ItemEnhance, 99, seed)) ++seed;
    GameSystemSeed::Instance->fixSeeds = {{SeedType::ItemEnhance, seed}};
  }
};

TEST_F(WorkshopTest, ALevelCostsWhatItsRowSays) {
  using namespace ExtensionEquipmentEnhancement;
  const std::tuple<ItemTier, int, int, int> rows[] = {{D, 9, 1000, 0},   {D, 10, 2000, 20}, {D, 20, 2000, 20},
                                                      {D, 21, 4000, 40}, {D, 51, 1000, 0},  {S, 100, 240'000, 50}};
  for (const auto& [tier, level, coins, shards] : rows) {
    EXPECT_EQ(GetCostCurrencyEnhance(tier, level).cost, coins) << level;
    // A level that needs no shards yields no container, which value_or turns into an empty one
    // with amount 0.
    EXPECT_EQ(GetCostMaterialEnhance(tier, level).value_or(ItemContainer()).amount, shards) << level;
  }
}

TEST_F(WorkshopTest, EveryAttemptIsPaidAndTheSixthOfARunSucceeds) {
  LoseEveryRoll();
  // Attempts at this level cost 2000 coins and 20 shards, so this pays for exactly seven. The
  // sixth succeeds although its roll is lost, and the seventh fails again because the success
  // ended the run.
  Give("iCOIN", 14'000);
  Give("i001", 140);
  const int64_t spare = Wallet().Coin() - 14'000;
  DataTypeEquipment piece = GivePiece(5, D, 10);
  for (int attempt = 1; attempt <= 7; ++attempt) EXPECT_EQ(Enhance(piece), attempt == 6);

  EXPECT_EQ(Bag().GetEquipment("5"), EquipmentGenerate::GetEquipmentByTier(5, 11, D));
  EXPECT_EQ(Wallet().Coin(), spare);
  EXPECT_EQ(Held("i001"), 0);
}

TEST_F(WorkshopTest, ARefusedAttemptCostsNothing) {
  Give("iCOIN", 5000);
  Give("i001", 19);
  // The third piece fails for one shard, 19 against the 20 its level costs. The fourth is
  // generated but never put into the bag.
  DataTypeEquipment refused[] = {GivePiece(1, S), GivePiece(2, D, 50), GivePiece(3, D, 10), EquipmentGenerate::GetEquipmentByTier(4, 0, D)};
  const auto before = std::pair(Wallet().Coin(), Bag().Items());
  for (DataTypeEquipment& piece : refused) EXPECT_FALSE(Enhance(piece)) << piece.itemID;
  EXPECT_EQ(std::pair(Wallet().Coin(), Bag().Items()), before);
}

TEST_F(WorkshopTest, OnePieceOfAStackIsRaisedEvenInAFullBag) {
  Give("iCOIN", 100'000);
  GivePiece(5);
  DataTypeEquipment piece = GivePiece(5);
  FillBag();
  // The loop ends at the first success, so the piece rises by one level. Six tries are enough
  // because the sixth of a run succeeds.
  for (int attempt = 0; attempt < 6 && !Enhance(piece);) ++attempt;

  ASSERT_EQ(piece.currentEnhance, 1);
  // The two equal pieces must end as two entries of one each, although the bag had no room left
  // when the stack was split.
  for (const int level : {0, 1}) {
    const ItemContainer* entry = Bag().SearchItemByContainer({.itemID = "5", .currentEnhance = level});
    EXPECT_EQ(entry ? entry->amount : 0, 1) << level;
  }
}

TEST_F(WorkshopTest, ARecipeTakesItsWholePriceOrNothing) {
  const CraftItemBase &craft = ItemMechanic::Instance->Craft, &upgrade = ItemMechanic::Instance->materialUpgrade;
  const std::tuple<const CraftItemBase*, ItemTier, const char*, int, const char*, int> recipes[] = {
      {&craft, C, "iCOIN", 100'000, "i002", 5},
      {&craft, B, "iCRYSTAL", 5, "i003", 10},
      {&craft, S, "iCRYSTAL", 15, "i005", 20},
      {&upgrade, C, "iCRYSTAL", 3, "i001", 5},
      {&upgrade, S, "iCRYSTAL", 9, "i004", 20}};
  for (const auto& [recipe, tier, currency, price, shard, shards] : recipes) {
    const int before = Held(currency);
    Give(currency, price);
    // One shard short has to refuse without taking currency, since the second call has only the
    // given price to rely on.
    Give(shard, shards - 1);
    EXPECT_FALSE(recipe->CraftItem(tier));
    Give(shard, 1);
    EXPECT_TRUE(recipe->CraftItem(tier));
    EXPECT_EQ(Held(currency), before);
    EXPECT_EQ(Held(shard), 0);
    // Relies on the crafted item being the last entry in the bag.
    EXPECT_EQ(Bag().Items().back().ItemTier, tier);
    EXPECT_EQ(Bag().Items().back().itemType, recipe == &craft ? ItemType::Equipment : ItemType::Material);
  }
}

TEST_F(WorkshopTest, ASalePaysForWhatWasOwnedToTheLastCoin) {
  const int64_t before = Wallet().Coin();
  Give("i001", INT_MAX - 1);
  EXPECT_TRUE(EquipmentDisintegrate::ItemSell(*ReadItemData::Instance().GetShard(D), INT_MAX));
  const DataTypeEquipment piece = GivePiece(5, A);
  EXPECT_TRUE(EquipmentDisintegrate::ItemSell(piece));
  EXPECT_FALSE(EquipmentDisintegrate::ItemSell(piece));
  EXPECT_FALSE(EquipmentDisintegrate::Disintegrate(piece));

  // One shard fewer is owned than offered, so 2,147,483,646 are paid at 10 coins each. With 20,000
  // for the piece that makes 21,474,856,460, too much for an int.
  EXPECT_EQ(Wallet().Coin() - before, int64_t{INT_MAX - 1} * 10 + 20'000);
  EXPECT_THAT(Bag().Items(), testing::IsEmpty());
}

}  // namespace
