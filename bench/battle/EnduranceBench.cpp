// Fails if battles leave anything behind or log an error. First a thousand sieges with every status effect, buff and summon, each broken
// off while all of that is still at work; the first hundred are the yardstick for the time that the later ones take. Then a thousand
// battles of a late player in the whole game, of every kind that there is.
#include <ctime>

#include "app/panels/UIPanelController.h"
#include "battle/Siege.h"
#include "battle/damage/UnitUtility.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "game/LatePlayer.h"
#include "pvp/PvpTest.h"
#include "skills/casting/AutoActiveSkillController.h"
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

// Pooled bodies wake at their first use, and result windows keep the rewards that they showed last. That much may differ; whatever every
// third battle left behind would come to more.
Footprint WithRoomToSettle(Footprint footprint) {
  footprint.living += 50;
  footprint.phaseListeners += 20;
  return footprint;
}

void Report(std::string_view what, std::clock_t start, const Footprint& now) {
  fmt::print("{:>16}  {:5.2f} s  {} living  {} listeners  {} KB\n", what, static_cast<double>(std::clock() - start) / CLOCKS_PER_SEC,
             now.living, now.phaseListeners, now.heapBytes / 1024);
}

std::string GrowthInSieges() {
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
    if (!warm) warm = WithRoomToSettle(now);
    Report(fmt::format("{} sieges", round * kBattlesInARound), start, now);
  }
  return now.GrowthSince(*warm, kHeapAllowance);
}

class LateGame : public PvpTest {
 public:
  explicit LateGame(const LatePlayer& player) { RestartGame({.dataFolder = player.folder}); }
  void TestBody() override {}

  // One kind after the other, since a duel builds the main scene anew, which would sweep away what the others have left.
  std::string Growth() {
    const auto& bosses = ReadDataWorldBoss::Instance().bossUnits;
    const auto& lands = DataWorldMapPoints::Instance().ArrayData();
    AutoActiveSkillController::Instance->playerAutoSkills.isAutoSkillNormal = true;
    const std::pair<const char*, std::function<void(int)>> kinds[]{
        {"waves", AtHome([](int) { T_WaveControl::instance->StartBattle(); })},
        {"replays", AtHome([](int) { T_WaveControl::instance->StartBattleReplay(); })},
        {"world bosses", AtHome([&](int number) { ModuleWorldBossWave::Fight(*bosses[number % bosses.size()]); })},
        {"lands", AtHome([&](int number) { WorldMapSystem::Instance->StartLandBattle(*lands[number % lands.size()]); })},
        {"duels", Duel}};
    std::string growth;
    for (const auto& [kind, fight] : kinds) {
      Footprint before = After(kBattlesToWarmUp, kind, fight);
      const auto grown = [&] {
        const Footprint now = After(kBattlesOfAKind, kind, fight);
        return now.GrowthSince(WithRoomToSettle(std::exchange(before, now)), kLateHeapAllowance);
      };
      // A large list may double late, but what leaks grows again.
      if (grown().empty()) continue;
      if (const std::string left = grown(); !left.empty()) growth += fmt::format("after {}:\n{}", kind, left);
    }
    return growth;
  }

 private:
  static constexpr int kBattlesToWarmUp = 50, kBattlesOfAKind = 200;
  static constexpr int64_t kLateHeapAllowance = 512 * 1024;

  static void Await(std::string_view what, const std::function<bool()>& condition) {
    if (!RunUntil(condition, 600)) throw std::runtime_error(fmt::format("waited in vain for {}", what));
  }

  // Every third is given up with arrows in the air.
  static std::function<void(int)> AtHome(std::function<void(int)> start) {
    return [start](int number) {
      start(number);
      Await("the battle", GameState::IsPlaying);
      RunSeconds(12);
      if (number % 3 == 2 && GameState::IsPlaying()) T_WaveControl::instance->ExitBattle();
      Await("the end of the battle", [] { return GameState::Is(StateGame::PreparePhase); });
      UIPanelController::Instance->CloseAllPanel(false);
    };
  }

  static void Duel(int number) {
    Await("rivals", [] { return !Rivals().empty(); });
    Attack(Rivals()[number % Rivals().size()]);
    Await("the duel", GameState::IsPlaying);
    RunSeconds(12);
    if (number % 3 == 2 && GameState::IsPlaying()) PVPGameController::instance->EndBattle(true);
    Await("the result", [] { return Result().IsActivePanel(); });
    GoHome();
  }

  static Footprint After(int battles, std::string_view kind, const std::function<void(int)>& fight) {
    const std::clock_t start = std::clock();
    for (int number = 0; number < battles; ++number) fight(number);
    RunSeconds(30);
    UIPanelController::Instance->CloseAllPanel(false);
    RunFrames();
    const Footprint now = Footprint::Take();
    Report(fmt::format("{} {}", battles, kind), start, now);
    return now;
  }
};

}  // namespace

int main() {
  std::string growth = GrowthInSieges();
  const LatePlayer player;
  growth += LateGame(player).Growth();
  fmt::print("{}{} errors\n", growth.empty() ? "nothing is left behind\n" : growth, Log::ErrorCount());
  return growth.empty() && Log::ErrorCount() == 0 ? 0 : 1;
}
