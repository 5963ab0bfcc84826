/*
 * Answers yes or no about wave, castle health, mana and units by reading the battle's shared
 * controllers at the moment of the call. It keeps no state, so an answer can change from one frame
 * to the next. The small helpers fetch a share or a count, and the public functions compare it
 * with the caller's bound.
 */
#include "skills/casting/ConditionTriggerController.h"

#include <algorithm>
#include <optional>

#include "battle/castle/ManaPlayer.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/waves/EnemySpawnController.h"
#include "skills/casting/ExtensionSkill.h"

namespace ConditionTriggerController {
namespace {

// Nothing, rather than 0, when there is no battle or no castle. A 0 would make
// IsCastlePlayerHPLess true for a castle that isn't there.
std::optional<float> CastleHealthShare(UnitTag side) {
  if (!GameState::IsPlaying()) return std::nullopt;
  const StatsUnitController* castle = CollectDataAllUnit::Instance->GetMyCastle(side);
  return castle ? std::optional(castle->takeDamaged()->CurrentPercentHP()) : std::nullopt;
}

// A maximum of zero counts as empty mana, which avoids the division and makes IsManaLess(0) true.
float ManaShare() {
  const ManaPlayer& mana = *ManaPlayer::Instance;
  return mana.currentMaxMana > 0 ? mana.currentMana / mana.currentMaxMana : 0;
}

int CountLiving(UnitTag side, auto matches) {
  const UnitList units = CollectDataAllUnit::Instance->GetMyListAliveSummoned(side);
  return static_cast<int>(std::ranges::count_if(units, [&](StatsUnitController* unit) { return !unit->IsUnitDie() && matches(*unit); }));
}

}  // namespace

bool IsWaveProgressMore(float share) { return EnemySpawnController::Instance->PercentWave() >= share; }
bool IsWaveProgressLess(float share) { return EnemySpawnController::Instance->PercentWave() <= share; }

bool IsCastlePlayerHPMore(UnitTag tag, float percent) {
  const std::optional<float> share = CastleHealthShare(ExtensionSkill::HomeSide(tag));
  // The health is a share from 0 to 1, so a percent of 30 is compared as 0.3.
  return share && *share >= percent / 100;
}

bool IsCastlePlayerHPLess(float percent) {
  const std::optional<float> share = CastleHealthShare(UnitTag::Player);
  return share && *share <= percent / 100;
}

bool IsManaMore(float percent) { return ManaShare() >= percent / 100; }
bool IsManaLess(float percent) { return ManaShare() <= percent / 100; }

bool FindSummoned(UnitTag targetTag, UnitGenre genre) {
  return CountLiving(targetTag, [&](const StatsUnitController& unit) { return unit.dataUnit.unitGenre == genre; }) > 0;
}

// The bound itself is not enough here: with `more` at 3, a fourth living unit is needed.
bool AmountSummonedAliveMore(UnitTag tag, int more) {
  return CountLiving(tag, [](const StatsUnitController&) { return true; }) > more;
}

bool FindSummonedNear(UnitTag targetTag, float range) {
  // `targetTag` names the side that walks, so the castle measured against is the one opposing it.
  const StatsUnitController* castle = CollectDataAllUnit::Instance->GetEnemyCastle(targetTag);
  if (!castle) return false;
  const Vec2 gate = castle->GetTransformPos(0, UnitStand::Ground);
  const auto isNear = [&](const StatsUnitController& unit) { return Distance(gate, unit.GetTransformPos(0, UnitStand::Ground)) <= range; };
  return CountLiving(targetTag, isNear) > 0;
}

}  // namespace ConditionTriggerController
