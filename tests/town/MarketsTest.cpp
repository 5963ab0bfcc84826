#include "app/panels/UIPanelController.h"
#include "definitions/buildings/MarketData.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "town/TownTest.h"
#include "town/items/InventoryItemSystem.h"
#include "town/markets/BlackMarketPanelControl.h"
#include "town/markets/ExchangeMethod.h"
#include "town/markets/MarketControl.h"
#include "town/markets/UIBlackMarketPanel.h"
#include "town/miner/MineYield.h"

namespace {

using namespace std::chrono_literals;

class MarketsTest : public TownTest {
 protected:
  static const MarketData& Product(std::string_view file) { return *Assets::Load<MarketData>(file); }
  static BlackMarketPanelControl& Wagon() { return Building<BlackMarketPanelControl>("Black Market"); }
  static InventoryItemSystem& Bag() { return *InventoryItemSystem::Instance; }

  static MarketRandomItem& OpenBlackMarket() {
    LoadVeteran();
    EXPECT_TRUE(Town().AddBuildingToSlot(Wagon(), 1));
    Wagon().Enter();
    return *Wagon().stock;
  }
};

TEST(CoinExchangeTest, LargerBundlesGiveMoreForEachCrystal) {
  for (const auto& [crystals, coins] : std::map<int, int>{{9, 90}, {10, 110}, {19, 200}, {20, 253}, {25, 311}, {29, 357}, {30, 436}})
    EXPECT_EQ(ExchangeMethod::CoinExchange(10, crystals), coins) << crystals;
  EXPECT_GT(ExchangeMethod::CoinExchange(2'000'000'000, 50), 100'000'000'000);
}

TEST_F(MarketsTest, EveryKindOfProductArrivesAndIsSaved) {
  LoadVeteran();
  ASSERT_TRUE(Wallet().PayCostCurrency(CostType::MinerTicket, Wallet().MinerTicket()));
  const StarterCurrency before = Wallet().mainCurrency;
  const TimeSpan banked = AutoBattleTimeSystem::Instance->TotalTime();
  for (const char* file : {"00-coins-small", "03-miner-ticket", "05-auto-battle-night", "10-chest-S"})
    EXPECT_TRUE(MarketControl::BuyProduct(Product(file))) << file;
  RunSeconds(3);
  RestartGame();
  EXPECT_EQ(before.Crystal - Wallet().Crystal(), 10 + 5 + 60 + 60);
  EXPECT_EQ(Wallet().Coin() - before.Coin, ExchangeMethod::CoinExchange(Product("00-coins-small")));
  EXPECT_EQ(Wallet().MinerTicket() - before.MinerTicket, 1);
  EXPECT_EQ(AutoBattleTimeSystem::Instance->TotalTime() - banked, 8h);
  EXPECT_EQ(Bag().GetAmountItem("il005"), 1);
}

TEST_F(MarketsTest, ARefusedPurchaseChangesNothing) {
  Wallet().AddCrystal(10, Gain::Gift);
  AutoBattleTimeSystem& bank = *AutoBattleTimeSystem::Instance;
  ASSERT_TRUE(bank.JustAddTime(static_cast<int>((std::chrono::days(30) - bank.TotalTime()) / 1min) - 30));
  Document().MinerLevel = MineYield::maxMinerLevel;
  const StarterCurrency before = Wallet().mainCurrency;
  EXPECT_FALSE(MarketControl::BuyProduct(Product("03-miner-ticket")));
  EXPECT_FALSE(MarketControl::BuyProduct(Product("04-auto-battle-hour")));
  EXPECT_FALSE(MarketControl::BuyProduct(Product("10-chest-S")));
  EXPECT_FALSE(MarketControl::ExchangeCoinToCrystal());
  EXPECT_EQ(Wallet().mainCurrency, before);
  EXPECT_TRUE(Bag().Items().empty());
}

TEST_F(MarketsTest, ChangingCoinsIntoCrystalsAndBackMakesNoMoney) {
  LoadVeteran();
  for (const MarketData* bundle : MarketControl::Products()) {
    if (!ExchangeMethod::PaysCoins(*bundle)) continue;
    ASSERT_TRUE(Wallet().PayCostCurrency(CostType::Crystal, Wallet().Crystal()));
    const int64_t before = Wallet().Coin();
    for (int count = 0; count < bundle->price.cost; ++count) ASSERT_TRUE(MarketControl::ExchangeCoinToCrystal());
    ASSERT_TRUE(MarketControl::BuyProduct(*bundle));
    EXPECT_LT(Wallet().Coin(), before) << bundle->AssetName();
  }
}

TEST_F(MarketsTest, TheStockSurvivesARestartWithoutWhatWasBought) {
  MarketRandomItem& stock = OpenBlackMarket();
  ASSERT_EQ(stock.Equipments.size() + stock.Items.size(), 6u);
  const DataTypeEquipment piece = stock.Equipments.front();
  const DataTypeItem item = stock.Items.front();
  const int64_t coins = Wallet().Coin();
  ASSERT_TRUE(stock.PurchaseEquipment(piece) && stock.PurchaseItem(item));
  EXPECT_FALSE(stock.PurchaseEquipment(piece));
  const std::vector<DataTypeEquipment> pieces = stock.Equipments;
  const std::vector<DataTypeItem> items = stock.Items;

  RunSeconds(3);
  RestartGame();
  DateTime::ShiftVirtualClock(1min);  // It has begun again with the engine.
  Wagon().Enter();
  EXPECT_EQ(Wagon().stock->Equipments, pieces);
  EXPECT_EQ(Wagon().stock->Items, items);
  EXPECT_EQ(coins - Wallet().Coin(), piece.price.cost + item.price.cost);
  EXPECT_EQ(Bag().GetEquipment(piece.itemID), piece);
  EXPECT_EQ(Bag().GetAmountItem(item.itemID), 1);
}

TEST_F(MarketsTest, TheStockIsRenewedOnlyInAnOpenWindow) {
  MarketRandomItem& stock = OpenBlackMarket();
  const auto isRenewedAfter = [&stock](TimeSpan shift) {
    const std::vector<DataTypeEquipment> before = stock.Equipments;
    DateTime::ShiftVirtualClock(shift);
    RunFrames(6);
    return stock.Equipments != before;
  };
  EXPECT_FALSE(isRenewedAfter(4min));
  EXPECT_TRUE(isRenewedAfter(1min));
  EXPECT_TRUE(isRenewedAfter(-1h)) << "a clock that was set back must not stop it for an hour";
  UIPanelController::Instance->blackMarketPanel->ClosePanel();
  EXPECT_FALSE(isRenewedAfter(1h));
}

TEST_F(MarketsTest, TheFirstOverrideThatFitsSetsThePrice) {
  DataBlackMarket rules;
  rules.maxSellItem = 60;
  rules.isOverridePrice = true;
  rules.itemsPrice = {{Assets::Load<ItemScriptable>("i001"), {CostType::Crystal, 2}}};
  rules.equipmentsPrice = {{EquipmentType::Weapon, ItemTier::C, 1.5f, 1000}, {EquipmentType::Weapon, ItemTier::C, 9, 9}};
  Document().NextTime = "soon";
  MarketRandomItem stock(rules);
  ASSERT_TRUE(stock.RenewWhenDue());

  const auto piece = std::ranges::find_if(stock.Equipments, [](const DataTypeEquipment& offer) {
    return offer.equipmentType == EquipmentType::Weapon && offer.itemTier == ItemTier::C;
  });
  const auto shard = std::ranges::find(stock.Items, "i001", &DataTypeItem::itemID);
  ASSERT_TRUE(piece != stock.Equipments.end() && shard != stock.Items.end());
  EXPECT_EQ(piece->price, Cost(CostType::Coin, 3000));
  EXPECT_EQ(shard->price, rules.itemsPrice[0].price);
}

}  // namespace
