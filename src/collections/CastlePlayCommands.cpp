#include "collections/CastlePlayCommands.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "definitions/units/DataUnitQuery.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "player/units/MyPurchasedController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

int LastNumber(const Play::Arguments& words) {
  if (words.empty()) throw PlayFailure("a number is missing");
  return Saturate<int>(Play::Number(words.back()));
}

void RaiseTo(CoinUpgradeControl& control, int level) {
  if (level < control.Level() || !control.LevelUp(0, level - control.Level())) throw PlayFailure("that level cannot be reached");
}

void Place(Play&, const Play::Arguments& words) {
  const int slot = LastNumber(words);
  for (TierUnitCollector* row : std::array<TierUnitCollector*, 2>{HeroCollectorControl::Instance, TowerCollectorControl::Instance}) {
    const DataUnitTier* unit = row ? DataUnitQuery::FindUnit(words.front(), row->Kind()) : nullptr;
    if (!unit) continue;
    MyPurchasedController::Instance->PurchasedUnit(*unit, 0);
    row->selectedSlot = slot;
    row->SelectedData(unit);
    if (row->Equip()) return;
  }
  throw PlayFailure(words.front() + " cannot be placed there");
}

}  // namespace

void AddCastlePlayCommands(Play& play) {
  using Words = const Play::Arguments&;
  play.AddCommand("coins", [](Play&, Words words) { CurrencyStorages::Instance->AddCoin(LastNumber(words), true); });
  play.AddCommand("castle", [](Play&, Words words) { RaiseTo(*CastleUpgradeControl::Instance, LastNumber(words)); });
  play.AddCommand("archers", [](Play&, Words words) { RaiseTo(*TownArchersCollectorControl::Instance, LastNumber(words)); });
  play.AddCommand("place", Place);
}
