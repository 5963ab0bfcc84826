/*
 * Take() reads the counts of living objects, listeners, registered units, busy pool objects and
 * heap bytes from the running battle's singletons, which must therefore exist. GrowthSince() then
 * compares two such snapshots and writes one line for each count that rose.
 */
#include "support/Footprint.h"

#include <malloc.h>
#include <sqlite3.h>

#include "battle/bullets/CloneDataParticleDamage.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"

Footprint Footprint::Take() {
  // Large blocks are mapped outside the ordinary heap and are counted in hblkhd alone, so both
  // fields are summed.
  const auto heap = mallinfo2();
  // The cloud file's page cache grows with the analytics events, up to a limit of its own.
  Footprint now{.living = Tracked::LivingCount(), .heapBytes = static_cast<int64_t>(heap.uordblks + heap.hblkhd) - sqlite3_memory_used()};

  const GameState& phases = *GameState::Instance;
  for (const Event<>* event : {&phases.ClearPhase, &phases.PreparePhase, &phases.WaveGeneratePhase, &phases.PlayingPhase, &phases.LosePhase,
                               &phases.VictoryPhase, &phases.EndPhase})
    now.phaseListeners += event->Count();

  for (const UnitTag tag : {UnitTag::Player, UnitTag::Enemy}) now.registered += CollectDataAllUnit::Instance->GetMyTeam(tag).size();

  const PoolingObjectController& pools = *PoolingObjectController::Instance;
  // The bools add up as 0 or 1. A unit counts as in use when UnitCheck is false, a bullet when its
  // own flag is set.
  for (const CloneDataSummonedUnit* unit : pools.summonedUnits.items) now.pooledInUse += !PoolingObjectController::UnitCheck(*unit);
  for (const CloneDataParticleDamage* bullet : pools.particleDamages.items) now.pooledInUse += bullet->isUse;
  return now;
}

std::string Footprint::GrowthSince(const Footprint& before, int64_t heapAllowance) const {
  std::string growth;
  // Only growth beyond the allowance is told: with 500 allowed, 1000 -> 1500 is silent and 1000 ->
  // 1501 is not. Shrinking is never told.
  const auto compare = [&](std::string_view what, auto from, auto to, decltype(to) allowance = 0) {
    if (to > from + allowance) growth += fmt::format("{}: {} -> {}\n", what, from, to);
  };
  compare("living things", before.living, living);
  compare("phase listeners", before.phaseListeners, phaseListeners);
  compare("registered units", before.registered, registered);
  // Compared with zero and not with `before`, so an object that was already in use then is told as
  // well.
  compare("pooled objects in use", size_t{0}, pooledInUse);
  compare("heap bytes", before.heapBytes, heapBytes, heapAllowance);
  return growth;
}
