/*
 * Plays whole battles and careers and checks what depends on the order of things: when phase
 * listeners are called, how a lost battle is settled, whether a seed repeats itself and how the
 * main scene is built a second time. The tests work on the game's global instances, so what they
 * read must be taken before a restart or a change of scene replaces it. Battles are played by
 * HeadlessPlayer or started directly, and time moves on through RunSeconds, RunFrames and
 * RunUntil.
 */
#include "app/scenes/DataSceneName.h"
#include "battle/castle/CastleUnit.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/hud/Shortcuts.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "game/Game.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"
#include "support/GameTest.h"
#include "town/items/InventoryItemSystem.h"

namespace {

using OrderTest = GameTest;

TEST_F(OrderTest, ListenersFindEachChangeOfPhaseAtTheSamePoint) {
  GameState& phases = *GameState::Instance;
  CurrencyStorages& wallet = *CurrencyStorages::Instance;
  std::vector<std::string> heard;
  const Tracked listener;
  // The name is copied into the inner function, because the parameter is gone by the time the
  // event fires; the wallet and the phases are read at that moment.
  const auto listen = [&](Event<>& event, std::string name) {
    event.Add(&listener, [&, name] {
      heard.push_back(fmt::format("{} in {}: wave {}, boost {}, {} crystals", name, phases.state, T_WaveControl::CurrentWave(),
                                  wallet.goldBoost, wallet.Crystal() > 0 ? "some" : "no"));
    });
  };
  listen(phases.WaveGeneratePhase, "generate");
  listen(phases.PlayingPhase, "play");
  listen(phases.VictoryPhase, "victory");
  listen(phases.EndPhase, "end");
  listen(phases.ClearPhase, "clear");
  listen(phases.PreparePhase, "prepare");
  // Any value but 0 would do: it makes visible when the boost is taken back.
  wallet.goldBoost = 5;

  HeadlessPlayer().PlayBattle();

  // The wave goes from 1 to 2 and the boost from 5 to 0 between victory and end, so a listener of
  // the end already finds the next battle's values. The order of the six entries is checked too.
  EXPECT_THAT(heard, testing::ElementsAre(
                         "play in PlayingPhase: wave 1, boost 5, no crystals", "generate in PlayingPhase: wave 1, boost 5, no crystals",
                         "victory in VictoryPhase: wave 1, boost 5, some crystals", "end in EndPhase: wave 2, boost 0, some crystals",
                         "clear in EndPhase: wave 2, boost 0, some crystals", "prepare in PreparePhase: wave 2, boost 0, some crystals"));
}

// Whatever only advises the player may fail.
TEST_F(OrderTest, ALostBattleIsSettledWithoutAdviceToo) {
  InventoryItemSystem::Instance->AddItem({.itemID = "il001", .amount = 1});
  T_WaveControl::instance->StartBattle();
  RunSeconds(1);
  // The advice after a defeat needs this tile, so taking it away makes the advice fail.
  Shortcuts::Instance->tiles.erase(Shortcut::Bag);
  T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true);
  EXPECT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  EXPECT_TRUE(UIFailPanel::Instance->IsActivePanel());
  EXPECT_THAT(TakeErrors(), testing::Contains(testing::StartsWith("advice failed")));
}

// Five games with one seed wait for 0 to 7 frames before the first battle. Each has its own data
// folder, so no save carries over, and a set with a single entry means that all the careers were
// equal.
TEST_F(OrderTest, ASeedPlaysTheSameBattlesHoweverLateTheyBegin) {
  std::set<std::string> careers;
  for (const int delay : {0, 1, 2, 3, 7}) {
    RestartGame({.dataFolder = TempFolder() / std::to_string(delay), .seed = 7});
    RunFrames(delay);
    std::string career;
    HeadlessPlayer().PlayUntil(6, [&](const BattleReport& report) { career += fmt::format("{} {}, ", report.seconds, report.coinsOwned); });
    careers.insert(career);
  }
  EXPECT_THAT(careers, testing::SizeIs(1));
}

TEST_F(OrderTest, TheMainSceneIsFurnishedAgainAfterAVisitToAnother) {
  HeadlessPlayer().PlayUntil(3);
  const int health = T_WaveControl::instance->playerCastle()->currentHealth;
  // An empty scene that ends at once, so the main scene is left with nothing in its place.
  Scenes::Define("Elsewhere", [](SceneBuilder) -> Routine { co_return; });
  Scenes::Load("Elsewhere");
  RunFrames(5);
  // Coins earned while the main scene is away must still be there when it returns.
  CurrencyStorages::Instance->AddCoin(77, Gain::Gift);
  const int64_t coins = CurrencyStorages::Instance->Coin();

  Scenes::Load(DataSceneName::SCENE_MAIN);

  // Asserted, because the lines below use objects that exist once the game is ready.
  ASSERT_TRUE(RunUntil(Game::IsReady));
  EXPECT_EQ(CurrencyStorages::Instance->Coin(), coins);
  EXPECT_EQ(T_WaveControl::instance->playerCastle()->currentHealth, health);
  EXPECT_TRUE(HeroCollectorControl::Instance->slots.front()->IsUse());
  // PlayUntil(3) stopped before the third wave, so the next battle must be that one.
  EXPECT_EQ(HeadlessPlayer().PlayBattle().wave, 3);
}

}  // namespace
