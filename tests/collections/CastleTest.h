#pragma once

#include <map>

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/units/DataUnitQuery.h"
#include "game/Game.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"

// The real game with a new player standing before the castle.
class CastleTest : public GameTest {
 protected:
  using LineUp = std::map<int, std::string>;

  static void WaitForCastle() { ASSERT_TRUE(RunUntil(Game::IsReady)); }
  // As if it had come from the cloud.
  static void LoadDocument(FB_SaveData document) {
    SaveDataController::SetTemporarySave(std::move(document));
    WaitForCastle();
  }

  static FB_SaveData& Document() { return *SaveDataController::TemporarySave(); }
  static CurrencyStorages& Wallet() { return *CurrencyStorages::Instance; }
  static CastleUpgradeControl& Castle() { return *CastleUpgradeControl::Instance; }
  static TownArchersCollectorControl& Archers() { return *TownArchersCollectorControl::Instance; }
  static HeroCollectorControl& Heroes() { return *HeroCollectorControl::Instance; }
  static LeaderCollectorControl& Leaders() { return *LeaderCollectorControl::Instance; }
  static TowerCollectorControl& Towers() { return *TowerCollectorControl::Instance; }

  static TierUnitCollector& RowOf(std::string_view id) {
    if (id.starts_with('l')) return Leaders();
    return id.starts_with('h') ? static_cast<TierUnitCollector&>(Heroes()) : Towers();
  }
  static const DataUnitTier& Unit(std::string_view id) { return *DataUnitQuery::FindUnit(id, RowOf(id).Kind()); }
  static PlayerUnitContainer* Record(std::string_view id) { return PlayerContainer::Instance->LoadPlayerContainer(id, RowOf(id).Kind()); }
  static void RaiseTo(int level, std::string_view id) { RowOf(id).JustLevelUp(Unit(id), level); }
  static void Grant(std::string_view id) { MyPurchasedController::Instance->PurchasedUnit(Unit(id), 0); }
  static bool Place(std::string_view id, int slot) {
    if (!Record(id)) Grant(id);
    return RowOf(id).Equip(Unit(id), slot);
  }

  static LineUp LineUpOf(const TierUnitCollector& row) {
    LineUp units;
    for (const UIUnitSlot* slot : row.slots) {
      if (slot->IsUse()) units[slot->sort] = slot->data->unitID;
    }
    return units;
  }
  static inline const LineUp kFirstHeroes = {{0, "h001t1c1"}, {1, "h002t1c1"}, {2, "h003t1c1"}};
};
