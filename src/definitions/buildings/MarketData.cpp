#include "definitions/buildings/MarketData.h"

#include "definitions/stores/ReadItemData.h"

Goods MarketData::GetGoods() const {
  if (!itemProduct) return Goods::Nothing;
  const std::string& id = itemProduct->itemID;
  if (id == ReadItemData::ID_COIN || id == ReadItemData::ID_CRYSTAL) return Goods::Coins;
  if (id == ReadItemData::ID_MiNER_TICKET) return Goods::MinerTickets;
  if (id == ReadItemData::ID_AUTO_BATTLE) return Goods::AutoBattle;
  return itemProduct->itemType == ItemType::Consumable ? Goods::Chest : Goods::Nothing;
}
