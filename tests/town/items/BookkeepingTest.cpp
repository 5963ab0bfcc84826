#include <map>

#include "definitions/stores/ReadItemData.h"
#include "engine/math/Random.h"
#include "town/chests/ConsumeItemSystem.h"
#include "town/equipment/EquipmentDisintegrate.h"
#include "town/items/ItemDrop.h"
#include "town/items/ItemMechanic.h"
#include "town/items/ItemTest.h"

namespace {

// How much there is of each currency, shard and chest by its id, of pieces, and of their levels.
using Books = std::map<std::string, int64_t>;

// Does things with items at random, and writes down what each should have cost and brought.
class BookkeepingTest : public ItemTest {
 protected:
  static Books Count() {
    Books books{{"iCOIN", Wallet().Coin()}, {"iCRYSTAL", Wallet().Crystal()}};
    for (const ItemContainer& entry : Bag().Items()) {
      books[KeyOf(entry)] += entry.amount;
      books["levels"] += entry.currentEnhance * entry.amount;
    }
    return Tidy(books);
  }
  static Books Tidy(Books books) {
    std::erase_if(books, [](const auto& line) { return line.second == 0; });
    return books;
  }
  static std::string KeyOf(const ItemContainer& item) { return EquipmentGenerate::SeedOf(item.itemID) ? "pieces" : item.itemID; }
  static std::string KeyOf(const Cost& cost) { return cost.costType == CostType::Coin ? "iCOIN" : "iCRYSTAL"; }
  static std::string ShardOf(ItemTier tier) { return ReadItemData::Instance().GetShard(tier)->itemID; }

  ItemTier AnyTier() { return static_cast<ItemTier>(chance_.Range(1, 6)); }
  // Now and then one that is not in the bag.
  DataTypeEquipment AnyPiece() {
    const auto index = static_cast<size_t>(chance_.Range(0, static_cast<int>(Bag().Items().size()) + 1));
    const auto owned = index < Bag().Items().size() ? EquipmentGenerate::GetEquipment(Bag().Items()[index]) : std::nullopt;
    return owned.value_or(EquipmentGenerate::GetEquipmentByTier(1, 0, ItemTier::S));
  }
  static bool Owns(const DataTypeEquipment& piece) { return Bag().SearchItemByContainer(piece.ToEntry()); }

  void Gain(const std::optional<ItemContainer>& item) {
    if (item) books_[KeyOf(*item)] += item->amount;
  }

  void SellShards() {
    const DataTypeItem shard = *ReadItemData::Instance().GetShard(AnyTier());
    const int asked = chance_.Range(-5, 300);
    const int64_t sold = std::clamp<int64_t>(asked, 0, books_[shard.itemID]);
    EquipmentDisintegrate::ItemSell(shard, asked);
    books_[shard.itemID] -= sold;
    books_["iCOIN"] += sold * shard.price.cost;
  }

  void PartWithAPiece(bool isSale) {
    const DataTypeEquipment piece = AnyPiece();
    const bool owned = Owns(piece);
    isSale ? EquipmentDisintegrate::ItemSell(piece) : EquipmentDisintegrate::Disintegrate(piece);
    if (!owned) return;
    --books_["pieces"];
    books_["levels"] -= piece.currentEnhance;
    const int rank = static_cast<int>(piece.itemTier);
    const std::string shard = ShardOf(piece.itemTier);
    if (isSale) books_["iCOIN"] += rank * 5'000;
    if (!isSale) books_[shard] += std::clamp<int64_t>(Held(shard) - books_[shard], 18 - 3 * rank, 21 - 3 * rank);
  }

  void Enhance() {
    using namespace ExtensionEquipmentEnhancement;
    DataTypeEquipment piece = AnyPiece();
    const int coins = GetCostCurrencyEnhance(piece.itemTier, piece.currentEnhance + 1).cost;
    const ItemContainer shards = GetCostMaterialEnhance(piece.itemTier, piece.currentEnhance + 1).value_or(ItemContainer());
    if (Owns(piece)) Pay({CostType::Coin, coins}, shards);
    books_["levels"] += ItemMechanic::Instance->Enhancement.Enhance(piece);
  }

  void Craft(const CraftItemBase& recipe, bool makesShard) {
    const ItemTier tier = AnyTier();
    if (Pay(recipe.Cost0CraftItem(tier), recipe.Cost1CraftItem(tier))) ++books_[makesShard ? ShardOf(tier) : "pieces"];
    recipe.CraftItem(tier);
  }

  bool Pay(const Cost& cost, const ItemContainer& shards) {
    if (books_[KeyOf(cost)] < cost.cost || books_[shards.itemID] < shards.amount) return false;
    books_[KeyOf(cost)] -= cost.cost;
    books_[shards.itemID] -= shards.amount;
    return true;
  }

  void OpenChest() {
    const DataTypeItem box = *ReadItemData::Instance().GetLootBox(AnyTier());
    const std::optional<ItemContainer> loot = ConsumeItemSystem::ConsumeItem(box);
    if (books_[box.itemID] == 0) return;
    --books_[box.itemID];
    Gain(loot);
    books_["iCRYSTAL"] = std::min<int64_t>(books_["iCRYSTAL"], Wallet().maxCrystal);
  }

  void Reward() {
    const ItemContainer chest = ReadItemData::Instance().GetLootBox(AnyTier())->ToItemContainer(1);
    const ItemContainer crystals{.itemID = "iCRYSTAL", .amount = Wallet().Crystal() < 50 ? 10 : 0};
    Bag().AddItems(std::array{chest, crystals});
    Gain(chest);
    Gain(crystals);
  }

  void DoSomething() {
    // Well short of a full bag, whose pieces turn into chests later.
    switch (books_["pieces"] > 250 ? 0 : chance_.Range(0, 9)) {
      case 0:
        return PartWithAPiece(chance_.Range(0, 2) == 0);
      case 1:
        return SellShards();
      case 2:
      case 3:
        return Enhance();
      case 4:
        return Craft(ItemMechanic::Instance->Craft, false);
      case 5:
        return Craft(ItemMechanic::Instance->materialUpgrade, true);
      case 6:
        return OpenChest();
      case 7:
        return Reward();
      default:
        return Gain(ItemDrop::Instance->GetItemDrop());
    }
  }

  Random chance_{2024};
  Books books_;
};

TEST_F(BookkeepingTest, NothingComesFromNothingAndNothingVanishes) {
  books_ = Count();
  for (int round = 0; round < 20; ++round) {
    Save();
    std::vector<Books> sinceTheSave{Tidy(books_)};
    for (int step = 0; step < 200; ++step) {
      DoSomething();
      ASSERT_EQ(Count(), Tidy(books_)) << "round " << round << ", step " << step;
      sinceTheSave.push_back(Tidy(books_));
      RunFrames(chance_.Range(0, 2));
    }
    if (round % 2 == 0) {
      RestartGame({.seed = 100 + round});
    } else {
      SaveDataManager::Instance->LoadOnCloudStorage();
      RunSeconds(2);
    }
    // The game saves by itself now and then, but never half of a deed.
    books_ = Count();
    ASSERT_THAT(sinceTheSave, testing::Contains(books_)) << "round " << round;
  }
  EXPECT_GT(books_["levels"], 50);
}

}  // namespace
