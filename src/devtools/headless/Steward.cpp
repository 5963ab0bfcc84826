#include "devtools/headless/Steward.h"

#include "app/widgets/ButtonDynamic.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/buildings/DataMinerUnit.h"
#include "definitions/buildings/MarketData.h"
#include "definitions/items/ItemScriptable.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/ui/Button.h"
#include "live/QuestControl.h"
#include "live/login/DailyReward.h"
#include "live/quests/QuestBook.h"
#include "player/wallet/CurrencyStorages.h"
#include "player/wallet/CurrencyTime.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buildings/BuffBuilding.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/coven/AllUnitShowUI.h"
#include "town/coven/WeaknessMonster.h"
#include "town/gems/SumonningGemStorePanelControl.h"
#include "town/homecoming/HeroHomecomingPanelControl.h"
#include "town/markets/ExchangeMethod.h"
#include "town/markets/MarketControl.h"
#include "town/miner/MinerControl.h"
#include "town/treasures/TreasureBuilding.h"

namespace {

// In the order in which they get a place. The last one makes way for a visit to those that are not named.
constexpr std::string_view kBuildings[] = {"GP001",      "b_treasure",        "B003",  "b_gem",       "B002",
                                           "Archer Lab", "Heroes Homecoming", "B004a", "Dwarf Forge", "Black Market"};

BuildingCollectControl& Town() { return *BuildingCollectControl::Instance; }

template <class Building>
Building& Find() {
  for (BuildingData* building : Town().prefabBuildingList)
    if (auto* found = dynamic_cast<Building*>(building)) return *found;
  throw std::logic_error("the town lacks a building");
}

void PlaceBuildings() {
  for (int slot = 0; slot < Town().SlotCount(); ++slot) {
    for (const std::string_view id : kBuildings)
      if (BuildingData* building = Town().Find(id); building && !building->IsActive()) Town().AddBuildingToSlot(*building, slot);
  }
}

bool HasPlaceForVisits() { return Town().Find(*std::rbegin(kBuildings))->IsActive(); }

// Puts the building up for as long as the purchase takes.
std::function<bool()> OnAVisitTo(BuildingData& building, std::function<bool()> buy) {
  return [&building, buy = std::move(buy)] {
    Town().Find(*std::rbegin(kBuildings))->UnEquipBuilding();
    int slot = 0;
    while (Town().BuildingOn(slot)) ++slot;
    const bool isBought = Town().AddBuildingToSlot(building, slot) && buy();
    building.UnEquipBuilding();
    PlaceBuildings();
    return isBought;
  };
}

void OfferBuffs(Offers& offers) {
  for (BuildingData* building : Town().prefabBuildingList) {
    auto* seller = dynamic_cast<BuffBuilding*>(building);
    if (!seller || !seller->IsActive()) continue;
    std::vector<BuffOffer> buffs = seller->GetBuffNotFullLevel();
    // At the same price they take turns.
    std::ranges::stable_sort(buffs, {}, &BuffOffer::level);
    for (const BuffOffer& buff : buffs)
      offers.upgrades.push_back({buff.id, buff.price, [seller, id = buff.id] { return seller->LevelUp(id); }});
  }
}

void OfferTraining(Offers& offers) {
  HeroHomecomingPanelControl& inn = Find<HeroHomecomingPanelControl>();
  if (!inn.IsActive()) return;
  for (const ModifyStatsType track : inn.kSupportTypes) {
    for (const UIUnitSlot* slot : HeroCollectorControl::Instance->slots) {
      // A promotion would throw the training away.
      if (!slot->IsUse() || slot->data->unitTier != UnitTier::III) continue;
      const std::string& hero = slot->data->unitID;
      if (const auto progress = inn.ProgressOf(hero, track); !progress.IsMax())
        offers.upgrades.push_back({EnumName(track), progress.price, [&inn, hero, track] { return inn.LevelUp(hero, track); }});
    }
  }
}

// Its slots hold the first of the favourites that are owned.
void OfferWares(Offers& offers, BuildingItemShop& shop, std::vector<std::string> favourites) {
  if (!shop.IsActive()) return;
  for (const BuildingItemShop::Ware& ware : shop.Wares()) {
    const std::optional<int> level = shop.LevelOf(ware.id);
    if (!level) {
      const bool isFavourite = std::ranges::count(favourites, ware.id) > 0;
      (isFavourite ? offers.needs : offers.whims).push_back({ware.id, ware.price, [&] { return shop.Purchase(ware.id); }});
    } else if (shop.IsEquipped(ware.id) && *level < ware.levelCap) {
      offers.upgrades.push_back({ware.id, shop.UpgradePrice(ware.id, *level), [&] { return shop.Upgrade(ware.id); }});
    }
  }
  std::erase_if(favourites, [&](const std::string& id) { return !shop.LevelOf(id); });
  favourites.resize(shop.Slots().size());
  for (const std::string& id : std::vector(shop.Slots()))
    if (std::ranges::count(favourites, id) == 0) shop.UnEquip(id);
  for (const std::string& id : favourites) shop.Equip(id);
}

// It shoots the first kind.
void OfferArrows(Offers& offers) {
  auto& lab = Find<ArcherLabPanelControl>();
  if (!lab.IsActive()) return;
  const ArrowData& favourite = *lab.arrowDataList.front();
  for (const ArrowData* arrow : lab.arrowDataList) {
    if (lab.IsUnlockArrow(arrow->arrowName)) continue;
    const Offer offer{arrow->arrowName, arrow->CostPurchase0(), [&lab, arrow] { return lab.Purchase(*arrow); }};
    (arrow == &favourite ? offers.needs : offers.whims).push_back(offer);
  }
  if (!lab.EquippedArrow()) lab.EquipArrow(favourite);
}

void OfferSkins(Offers& offers) {
  auto& shop = Find<ArcherShopPanelControl>();
  for (const SkinTownArcher& skin : TownArchersCollectorControl::Instance->skinController->GetDataSkins())
    if (!shop.IsOwned(skin.skinName))
      offers.whims.push_back({skin.skinName, skin.cost, OnAVisitTo(shop, [&] { return shop.BuySkin(skin); })});
}

// The town archers' element, since they are the most.
void OfferWeaknesses(Offers& offers) {
  WeaknessMonster& witches = *WeaknessMonster::Instance;
  for (const DataSummonedUnit* enemy : ReadDataAllSummoned::Instance->enemy) {
    if (AllUnitShowUI::IsLock(*enemy) || !witches.CanHaveWeakness(*enemy) || witches.IsWeakTo(enemy->unitID, Elements::Physical)) continue;
    const Offer offer{"weakness", Cost(CostType::Crystal, WeaknessMonster::kCrystals),
                      OnAVisitTo(Find<AllUnitShowUI>(), [&witches, enemy] { return witches.Assign(*enemy, Elements::Physical); })};
    offers.whims.push_back(offer);
    return offers.habits.push_back(offer);
  }
}

void OfferMarketAndMine(Offers& offers) {
  MinerControl& mine = *MinerControl::Instance;
  const bool hasTicket = CurrencyStorages::Instance->MinerTicket() > 0;
  if (hasTicket && !mine.IsMaxLevel()) offers.upgrades.push_back({"mine", mine.CostUpgrade(), [&mine] { return mine.Buy(); }});

  const std::vector<MarketData*> products = MarketControl::Products();
  for (const MarketData* product : products) {
    if (!ExchangeMethod::IsOfUse(*product)) continue;
    const Offer offer{std::string(product->AssetName()), product->price, [product] { return MarketControl::BuyProduct(*product); }};
    const bool isHiring = product->itemProduct->itemID == ReadItemData::ID_MiNER_TICKET && !hasTicket && mine.Level() < mine.limitMiner;
    (isHiring ? offers.needs : offers.whims).push_back(offer);
    // The best chest.
    if (product == products.back()) offers.habits.push_back(offer);
  }
}

// Every other worker digs for crystals.
void AssignMiners() {
  MinerControl& mine = *MinerControl::Instance;
  const auto type = std::ranges::find(mine.WorkerTypes(), AdditionalCurrency::Crystal, &DataMinerUnit::additionalCurrency);
  for (int worker = 0; worker < mine.WorkerCount(); worker += 2)
    if (type != mine.WorkerTypes().end() && &mine.TypeOf(worker) != *type) mine.WorkerTypeSet(worker, **type);
}

void OfferLandLevels(Offers& offers) {
  PlayerMapProgress& map = *PlayerMapProgress::Instance;
  for (const WorldMapLandData* land : DataWorldMapPoints::Instance().ArrayData()) {
    const std::optional<int> level = map.GetLandLevel(land->idPoint);
    if (!level || *level >= WorldMapLandData::kMaxLevel || land->rewardPermanent.empty()) continue;
    const Cost price(land->upgradeCostStart.costType, land->GetCostUpgrade(*level), true);
    offers.upgrades.push_back({land->idPoint, price, [&map, land] { return map.BuyUpgrade(*land); }});
  }
}

}  // namespace

void Steward::ClaimRewards() {
  if (DailyReward& gifts = *DailyReward::Instance; gifts.openButton->object().IsActive() && gifts.claimBtn->myBTN->interactable)
    gifts.CallClaimReward();
  for (QuestBook* book : QuestControl::Instance->books)
    for (size_t index = 0; index < book->Offer().quests.size(); ++index) book->Claim(index);
  CurrencyTime::Instance->OnClickCollectCurrency();
}

void Steward::DoTheRounds() {
  MinerControl::Instance->ClaimResource();
  AssignMiners();
  PlaceBuildings();
}

void Steward::Look(Offers& offers) {
  OfferBuffs(offers);
  OfferTraining(offers);
  OfferWares(offers, Find<TreasureBuilding>(), {"Lion Crown", "The Protector's Shield", "Golden Goose", "Hunter Horn", "Stone Heart"});
  OfferWares(offers, Find<SumonningGemStorePanelControl>(), {"gem_wolf", "gem_golem"});
  OfferArrows(offers);
  OfferMarketAndMine(offers);
  OfferLandLevels(offers);
  if (!HasPlaceForVisits()) return;
  OfferSkins(offers);
  OfferWeaknesses(offers);
}
