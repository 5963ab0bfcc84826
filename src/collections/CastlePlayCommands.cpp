/*
 * Registers the play commands that hand out currency, raise levels and fill places. Each handler
 * reads its number from the last word and, where it needs a unit or ornament, the id from the
 * first. The work is done by the collectors and controllers behind the Instance pointers, so these
 * must stand when a command runs, though not when it is registered. Words that cannot be carried
 * out end in a PlayFailure.
 */
#include "collections/CastlePlayCommands.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "player/units/MyPurchasedController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

// Since this throws on an empty list, a handler that calls it first may then use words.front().
// Numbers beyond the range of int are clamped to its ends.
int LastNumber(const Play::Arguments& words) {
  if (words.empty()) throw PlayFailure("a number is missing");
  return Saturate<int>(Play::Number(words.back()));
}

// JustLevelUp takes the levels to add, not the target: from 5 to 20 it gets 15. Levels only go up,
// and asking for the present level passes 0.
void RaiseTo(CoinUpgradeControl& control, int level) {
  if (level < control.Level()) throw PlayFailure("that level cannot be reached");
  control.JustLevelUp(level - control.Level());
}

std::array<TierUnitCollector*, 3> FighterRows() {
  return {HeroCollectorControl::Instance, LeaderCollectorControl::Instance, TowerCollectorControl::Instance};
}

// Looks for the id in one row after another and stops at the first unit that has a level. Unlike
// in RaiseTo, the row gets the wanted level itself, not a difference.
void RaiseFamily(Play&, const Play::Arguments& words) {
  const int level = LastNumber(words);
  for (TierUnitCollector* row : FighterRows()) {
    const DataUnitTier* unit = DataUnitQuery::FindUnit(words.front(), row->Kind());
    if (unit && unit->CurrentLevel() > 0) return row->JustLevelUp(*unit, level);
  }
  throw PlayFailure(words.front() + " is not owned");
}

void Place(Play&, const Play::Arguments& words) {
  const int slot = LastNumber(words);
  for (TierUnitCollector* row : FighterRows()) {
    const DataUnitTier* unit = row ? DataUnitQuery::FindUnit(words.front(), row->Kind()) : nullptr;
    if (!unit) continue;
    // The unit is granted before Equip is tried. If the row refuses the slot, the grant is not
    // taken back here and the search goes on, ending in the failure below when nothing else fits.
    MyPurchasedController::Instance->PurchasedUnit(*unit, 0);
    if (row->Equip(*unit, slot)) return;
  }
  // Ornaments come second, so an id is looked up among banners and flags only if no fighter row
  // has placed it.
  for (OrnamentCollector* row : std::array<OrnamentCollector*, 2>{BannerCollectorControl::Instance, FlagCollectorControl::Instance}) {
    const DataPurchasable* ornament = row->Find(words.front());
    if (!ornament) continue;
    MyPurchasedController::Instance->PurchasedBuilding(ornament->unitID, 0, row->Kind(), CostType::Coin);
    if (row->Equip(*ornament, slot)) return;
  }
  throw PlayFailure(words.front() + " cannot be placed there");
}

}  // namespace

void AddCastlePlayCommands(Play& play) {
  using Words = const Play::Arguments&;
  play.AddCommand("coins", [](Play&, Words words) { CurrencyStorages::Instance->AddCoin(LastNumber(words), Gain::Gift); });
  play.AddCommand("crystals", [](Play&, Words words) { CurrencyStorages::Instance->AddCrystal(LastNumber(words), Gain::Gift); });
  play.AddCommand("castle", [](Play&, Words words) { RaiseTo(*CastleUpgradeControl::Instance, LastNumber(words)); });
  play.AddCommand("archers", [](Play&, Words words) { RaiseTo(*TownArchersCollectorControl::Instance, LastNumber(words)); });
  play.AddCommand("raise", RaiseFamily);
  play.AddCommand("place", Place);
}
