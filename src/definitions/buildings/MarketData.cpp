#include "definitions/buildings/MarketData.h"

#include "definitions/stores/ReadItemData.h"
#include "engine/core/Log.h"

Goods MarketData::GetGoods() const {
  const std::string& id = itemProduct->itemID;
  if (id == ReadItemData::ID_COIN || id == ReadItemData::ID_CRYSTAL) return Goods::Coins;
  if (id == ReadItemData::ID_MiNER_TICKET) return Goods::MinerTickets;
  if (id == ReadItemData::ID_AUTO_BATTLE) return Goods::AutoBattle;
  return itemProduct->itemType == ItemType::Consumable ? Goods::Chest : Goods::Nothing;
}

void DataBlackMarket::OnLoaded() {
  constexpr int kRoom = 3;
  if (maxSellItem <= kRoom) return;
  Log::Error("{}.json: maxSellItem: a shelf of the wagon has room for {}", AssetPath(), kRoom);
  maxSellItem = kRoom;
}
