#pragma once

#include <string>
#include <vector>

#include "definitions/types/Enums.h"

class BuildingData;
class BuildingItemShop;
class TierUnitCollector;
struct UnitCombo;

// The purchases of a simulated player, paid from the wallet at the game's own prices. `chosen` holds ids, place by place; where it is too
// short it is filled by chance, from what the player has unlocked. What he owns already is not bought again.
namespace Spending {

using Ids = std::vector<std::string>;

inline constexpr std::string_view kGemStore = "b_gem", kTreasureHouse = "b_treasure";

// Logs an error for each id that names nothing of its kind.
bool AreAllKnown(const UnitCombo& combo);

// Gives the coins that it will cost.
int ChooseFlag(std::string& chosen);
void FlagPurchase(const std::string& chosen);
// One that is too dear leaves its place as it is.
void BannerPurchase(Ids& chosen);

// Of heroes, towers or leaders.
TierUnitCollector& RowOf(UnitType kind);
// Up to the first empty place.
Ids UnitsOnCastle(const TierUnitCollector& row);
// Ends at the first that is too dear.
void UnitPurchase(TierUnitCollector& row, Ids& chosen);
// Raises those on the castle in turn, with one payment, and gives their levels.
std::vector<int> UnitUpgrade(TierUnitCollector& row);
// To the highest tier that their level has passed. False when one was too dear, which ends it.
bool UnitPromote(TierUnitCollector& row, int startIndexUpTier);

// Puts a building on that place of the town unless it stands already. Null, with a warning, when the town refuses.
BuildingData* Build(std::string_view id, int slot);
// Gems or treasures for all slots; ends at the first that is too dear.
void ItemPurchase(BuildingItemShop& shop, Ids& chosen);
// Raises those in the slots in turn, with one payment, until one of them is at its cap.
void ItemUpgrade(BuildingItemShop& shop);

}  // namespace Spending

namespace PromotedDataCollect {
// The id of the form that a hero's family has been promoted to, or else of its first form.
std::string GetHeroPromoted(std::string_view mainID);
}  // namespace PromotedDataCollect
