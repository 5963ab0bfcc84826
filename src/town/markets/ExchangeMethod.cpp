#include "town/markets/ExchangeMethod.h"

#include <cmath>

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/buildings/MarketData.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/math/Numbers.h"
#include "live/QuestControl.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/items/InventoryItemSystem.h"
#include "town/miner/MinerControl.h"

namespace ExchangeMethod {

int64_t CoinExchange(int poolCoin, int crystals) {
  const float bonus = crystals >= 30 ? 1.32f : crystals >= 20 ? 1.15f : 1;
  return Saturate<int64_t>(std::ceil(bonus * static_cast<float>(int64_t{poolCoin} * (crystals + crystals / 10))));
}

int64_t CoinExchange(int crystals) {
  constexpr int kCrystalsForAWave = 10;
  return CoinExchange(FormulaCurrency::GetPoolCoinInWave(T_WaveControl::instance->WaveCurrent()) / kCrystalsForAWave, crystals);
}

int64_t CoinExchange(const MarketData& product) { return CoinExchange(product.price.cost); }

bool PaysCoins(const MarketData& product) { return product.GetGoods() == Goods::Coins; }

std::string Detail(const MarketData& product) {
  const std::string& name = product.itemProduct->itemName;
  switch (product.GetGoods()) {
    case Goods::Coins:
      return ExtensionNumberFormat::FormatValue(CoinExchange(product)) + " " + name;
    case Goods::MinerTickets:
      return fmt::format("{} {} ea", name, product.productAmount);
    case Goods::AutoBattle:
      return fmt::format("{} {} Hr.", name, product.productAmount / 60);
    case Goods::Chest:
      return name;
    default:
      return {};
  }
}

bool IsOfUse(const MarketData& product) {
  switch (product.GetGoods()) {
    case Goods::AutoBattle:
      return !AutoBattleTimeSystem::Instance->IsMaxTime(std::chrono::minutes(product.productAmount));
    case Goods::MinerTickets:
      return MinerControl::Instance->NeedsTickets();
    default:
      return true;
  }
}

void Exchange(const MarketData& product) {
  CurrencyStorages& wallet = *CurrencyStorages::Instance;
  switch (product.GetGoods()) {
    case Goods::Coins:
      wallet.AddCurrency(CostType::Coin, CoinExchange(product), Gain::Gift);
      break;
    case Goods::MinerTickets:
      wallet.AddMinerTicket(product.productAmount);
      break;
    case Goods::AutoBattle:
      wallet.AddCurrency(CostType::AutoBattle, product.productAmount, Gain::Gift);
      break;
    case Goods::Chest:
      InventoryItemSystem::Instance->AddItem(product.itemProduct->GetDataTypeItem().ToItemContainer(1));
      IfPresent(&QuestControl::CheckBuyChest);
      break;
    case Goods::Nothing:
      break;
  }
  wallet.SaveAllCurrency();
}

}  // namespace ExchangeMethod
