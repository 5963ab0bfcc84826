// A thousand battles in a row with every status effect, buff and summon, each broken off while all of that is still at work. Fails if
// anything is left behind or an error is logged; the first hundred battles are the yardstick for the time that the later ones take.
#include <ctime>

#include "battle/Siege.h"
#include "battle/damage/UnitUtility.h"
#include "battle/pools/PoolingObjectController.h"
#include "support/Footprint.h"

namespace {

constexpr int kRounds = 10, kBattlesInARound = 100;
constexpr int kBattleFrames = 12 * Time::kFramesPerSecond;
constexpr size_t kEnemies = 25;
constexpr int64_t kHeapAllowance = 128 * 1024;

// The game's own abilities bring only some of the effects.
void Afflict(UnitTag side, Random& random) {
  static const std::vector<ProcAttack> kinds = EnumValues<ProcAttack>();
  const UnitList victims = CollectDataAllUnit::Instance->GetMyListAliveSummoned(side);
  if (victims.empty()) return;
  const ProcAttack kind = kinds[random.Range(1, std::ssize(kinds))];
  const bool weakens =
      kind == ProcAttack::Slow || kind == ProcAttack::Infect || kind == ProcAttack::Exhaustive || kind == ProcAttack::MeltArmor;
  const float strength = weakens ? random.Range(-60.f, -10.f) : random.Range(1.f, 4.f);
  DamageData hit = Arena::Hit(20, side == UnitTag::Enemy ? UnitTag::Player : UnitTag::Enemy, {{kind, strength, random.Range(1.f, 6.f)}});
  UnitUtility::DirectTakeDamaged(victims[random.Range(0, std::ssize(victims))], hit);
}

// A pooled body gets its health bar and its listeners at its first use, which is no leak.
void UseEveryBodyOnce(Siege& siege) {
  siege.arena.StartBattle();
  siege.Step(PoolingObjectController::Instance->summonedUnits.items.size());
  siege.arena.EndBattle();
}

void PlayRound(Siege& siege, Random& random) {
  for (int battle = 0; battle < kBattlesInARound; ++battle) {
    siege.arena.StartBattle();
    for (int frame = 0; frame < kBattleFrames; ++frame) {
      siege.Step(kEnemies);
      if (frame % 5 == 0) Afflict(frame % 20 == 0 ? UnitTag::Player : UnitTag::Enemy, random);
    }
    siege.arena.EndBattle();
  }
  for (int frame = 0; frame < 30 * Time::kFramesPerSecond; ++frame) Engine::Tick();
}

}  // namespace

int main() {
  Siege siege(4, 8);
  siege.arena.AddLeader("l001t1c1");
  UseEveryBodyOnce(siege);
  Random random;
  std::optional<Footprint> warm;
  Footprint now;
  for (int round = 1; round <= kRounds; ++round) {
    const std::clock_t start = std::clock();
    PlayRound(siege, random);
    now = Footprint::Take();
    if (!warm) warm = now;
    fmt::print("{:5} battles  {:5.2f} s  {} living  {} listeners  {} KB\n", round * kBattlesInARound,
               static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC, now.living, now.phaseListeners, now.heapBytes / 1024);
  }
  const std::string growth = now.GrowthSince(*warm, kHeapAllowance);
  fmt::print("{}{} errors\n", growth.empty() ? "nothing is left behind\n" : growth, Log::ErrorCount());
  return growth.empty() && Log::ErrorCount() == 0 ? 0 : 1;
}
