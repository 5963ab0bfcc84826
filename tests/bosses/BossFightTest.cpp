/*
 * Fights world bosses in the running game and checks their behavior from the first cast to the
 * return to ordinary waves. The ordeal test torments a boss at random over many seeds, ends the
 * battle in one of four ways and then plays a normal wave to see that nothing was left behind. The
 * other tests bring a boss into one situation by wounding it, wait for a named cast and check what
 * follows. Since a fallen castle would end the battle, the long waits mend it while they run.
 */
#include <fmt/format.h>
#include <gmock/gmock.h>

#include <set>

#include <utility>

#include "app/helpers/Extension.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/camera/CameraControl.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "bosses/WorldBossTest.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossPattern.h"
#include "bosses/waveskills/objects/DeathMeteor.h"
#include "definitions/bosses/BossAbilities.h"
#include "definitions/bosses/DataFireDemon.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/draw/Camera.h"
#include "engine/math/Random.h"
#include "game/Game.h"
#include "player/saving/CloudControl.h"
#include "skills/status/ProcReceiver.h"

namespace {

using testing::ElementsAre;

// Strikes as the player's side would. A damage of 0 is of use too: it counts as a hit without
// costing health.
void Hit(CloneDataBossUnit& boss, int damage, std::vector<DataTypeProc> effects = {}) {
  DamageData hit;
  hit.damage_value = damage;
  hit.attackerTag = UnitTag::Player;
  hit.listDataProc = std::move(effects);
  boss.BossUnit().TakeDamaged(hit, false);
}

// Falls at the first blow, so that the boss keeps losing its target.
void SendFox(Vec2 place) {
  const DataSummonedUnit& fox = *Assets::Load<DataSummonedUnit>("s001");
  DataTypeSummonUnit record = fox.GetData();
  // Changes only this copy of the record, so the loaded fox keeps its own values for others.
  record.dynamicStats = {1, 1};
  CloneDataSummonedUnit& body = *PoolingObjectController::Instance->GetPoolSummonedUnit();
  body.object().SetPosition(place);
  body.InitSummonedPlayer(fox, record, UnitTag::Player);
}

struct BossFightTest : WorldBossTest {
  // With a castle that never falls.
  [[nodiscard]] static bool RunUntilCast(CloneDataBossUnit& boss, const std::string& skill) {
    return RunUntil(
        [&] {
          MendCastle();
          return boss.BossSkillController().CurrentSkillCasting() == skill;
        },
        60);
  }
};

// The seed modulo 4 is cast to this type, so the order and the number of values decide which seed
// gets which ending: 4 gives Kill, 1 Withdrawal, and so on.
enum class Ending { Kill, Withdrawal, CastleFalls, WithdrawalWhileItDies };

struct Ordeal {
  size_t boss;
  bool isAnimated;

  friend std::ostream& operator<<(std::ostream& out, const Ordeal& ordeal) {
    return out << (ordeal.boss == 0 ? "FireDemon" : "MistWalker") << (ordeal.isAnimated ? "" : "WithoutAnimations");
  }
};

struct BossOrdealTest : WorldBossTest, testing::WithParamInterface<Ordeal> {
  // In game seconds.
  static constexpr float kLongestRest = 5;

  // Wears the boss down over a minute and a half, with every effect that can cut an animation short, and sees that it keeps busy.
  void Torment(CloneDataBossUnit& boss, Random& dice, int frames) {
    using enum ProcAttack;
    constexpr ProcAttack kEffects[] = {Stun, Freeze, KnockBack, Lifting, Slow, Blind, Disarm};
    // A boss that resisted the effects would never have its casts cut short, and the test would
    // show nothing.
    boss.ProcReceiver()->resists.clear();
    BossUnit& body = boss.BossUnit();
    std::string lastCast;
    float lastBusy = Time::Now(), lastX = 0, lastHealth = 0;
    for (int frame = 0; frame < frames; ++frame) {
      MendCastle();
      // The upper bound is left out of the range, so this is true about once in 150 frames, or
      // every 2.5 s at sixty frames a second.
      const bool isStruck = dice.Range(0, 150) == 0;
      if (isStruck) Hit(boss, 1, {{kEffects[dice.Range(0, 7)], 1, dice.Range(0.1f, 1.2f)}});
      // Takes an eightieth of the full health, 1.25 percent, every 60 frames. It stops near 5
      // percent, so that the wear does not kill the boss before the chosen ending.
      if (frame % 60 == 0 && body.PercentCurrentHP() > 5) Hit(boss, static_cast<int>(body.MaxHP() / 80));
      if (dice.Range(0, 240) == 0) SendFox({dice.Range(0.f, 9.f), dice.Range(-3.f, -1.4f)});
      // Read after the mending and before the frame, so that a lower value afterwards can only
      // come from a blow in this frame.
      lastHealth = Castle().currentHealth;
      RunFrames();

      // Without animations a cast is over in the frame in which it begins; then only its victims tell of it.
      const std::string cast = boss.BossSkillController().CurrentSkillCasting();
      const size_t blows = BattleControllerBase::instance->attackerETP.size();
      const float x = boss.object().Position().x;
      // Only a change counts as being busy: another cast, a step, a hurt castle or a new entry
      // among the attackers. A cast that hangs under the same name therefore fails as well once
      // the limit has passed.
      if (cast != lastCast || x != lastX || Castle().currentHealth < lastHealth || blows != blows_) lastBusy = Time::Now();
      ASSERT_LT(Time::Now() - lastBusy, kLongestRest) << "idle at frame " << frame << ", casting \"" << cast << '"';
      casts.insert(lastCast = cast);
      lastX = x;
      blows_ = blows;
    }
  }

  // The ten frames between the death and the exit matter for the last ending: they put the
  // withdrawal into the time in which the boss is still dying.
  static void End(CloneDataBossUnit& boss, Ending ending) {
    if (ending == Ending::Kill || ending == Ending::WithdrawalWhileItDies) boss.BossUnit().UnitForceDie(true);
    if (ending == Ending::CastleFalls) Castle().UnitForcePercentDamaged(100, true);
    RunFrames(10);
    if (ending == Ending::Withdrawal || ending == Ending::WithdrawalWhileItDies) T_WaveControl::instance->ExitBattle();
  }

  std::set<std::string> casts;

 private:
  size_t blows_ = 0;
};

TEST_P(BossOrdealTest, ItNeverStandsIdleEveryBattleEndsOnceAndTheNextWaveIsAsAlways) {
  // Sixteen seeds give each of the four endings four times.
  constexpr int kSeeds = 16;
  for (int seed = 1; seed <= kSeeds; ++seed) {
    SCOPED_TRACE(fmt::format("seed {}", seed));
    RestartGame({.dataFolder = TempFolder() / std::to_string(seed), .seed = seed});
    OptionTestPerformance::Instance->isCloseAnimation_3 = !GetParam().isAnimated;
    const float cameraSize = CameraControl::Instance->main->size;
    const Tracked listener;
    std::vector<std::string> outcomes;
    // The handlers write into a list that lives for one round only, so they are bound to a
    // listener of that same round.
    GameState::Instance->VictoryPhase.Add(&listener, [&] { outcomes.emplace_back("won"); });
    GameState::Instance->LosePhase.Add(&listener, [&] { outcomes.emplace_back("lost"); });

    Random dice(seed);
    const auto ending = static_cast<Ending>(seed % 4);
    // A Ref and not a plain reference, because it is asked later whether the boss is gone.
    const Ref<CloneDataBossUnit> boss = &Fight(*ReadDataWorldBoss::Instance().GetWB(GetParam().boss));
    // Between 30 and 100 seconds at sixty frames a second.
    ASSERT_NO_FATAL_FAILURE(Torment(*boss, dice, dice.Range(30 * 60, 100 * 60)));
    End(*boss, ending);
    ASSERT_TRUE(RunUntilBackHome());
    RunSeconds(5);

    // Leaving while the boss is dying still counts as lost; only the undisturbed kill is a win.
    EXPECT_THAT(outcomes, ElementsAre(ending == Ending::Kill ? "won" : "lost"));
    EXPECT_FALSE(boss);
    EXPECT_THAT(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy), testing::IsEmpty());
    EXPECT_TRUE(Extension::IsCurrentBattleMode(BattleMode::Wave));
    EXPECT_EQ(EnvironmentController::Instance->currentEnv, EnvironmentBackground::Default);
    EXPECT_EQ(CameraControl::Instance->main->size, cameraSize);

    const BattleReport next = HeadlessPlayer().PlayBattle();
    // The boss battle must not have moved the wave number: the player still fights wave 1 and goes
    // on to 2.
    EXPECT_EQ(next.wave, 1);
    EXPECT_TRUE(next.won);
    EXPECT_EQ(T_WaveControl::CurrentWave(), 2);
  }
  // Between two casts it is empty.
  if (GetParam().isAnimated) {
    // The set is gathered over all seeds and includes the empty name, so six entries stand for
    // five skills and seven for six.
    EXPECT_EQ(casts.size(), GetParam().boss == 0 ? 6u : 7u) << testing::PrintToString(casts);
  }
}

INSTANTIATE_TEST_SUITE_P(Bosses, BossOrdealTest, testing::Values(Ordeal{0, true}, Ordeal{0, false}, Ordeal{1, true}, Ordeal{1, false}),
                         testing::PrintToStringParamName());

TEST_F(BossFightTest, TheFireDemonRagesOnlyAfterHisThirdBlowAndThenHitsHarder) {
  CloneDataBossUnit& demon = Fight(FireDemon());
  const auto damage = [&] { return demon.StatsUnitController()->GetStatOnBattle(ModifyStatsType::Damage); };
  const float calm = damage();
  Wound(demon, 50);

  int blows = 0;
  std::string last;
  ASSERT_TRUE(RunUntil(
      [&] {
        MendCastle();
        const std::string cast = demon.BossSkillController().CurrentSkillCasting();
        // Counts a blow when the name goes from empty to something, so a cast that lasts many
        // frames counts once.
        if (std::exchange(last, cast).empty() && !cast.empty()) ++blows;
        return cast == "wb_powerful";
      },
      60));
  // The raging cast is counted too: three blows and then the rage itself.
  EXPECT_EQ(blows, 4);
  EXPECT_FLOAT_EQ(demon.object().Position().x, 6.5f);
  RunSeconds(1.5f);
  EXPECT_NEAR(damage(), calm * 1.3f, calm * 0.01f);
}

TEST_F(BossFightTest, OneCallBringsTenMeteorsAndNoneOutlivesTheBattle) {
  CloneDataBossUnit& demon = Fight(FireDemon());
  ASSERT_TRUE(RunUntilCast(demon, "wb_meteor"));
  const Object& field = *CollectDataAllUnit::Instance->object().Parent();
  // Long enough for all ten to have appeared and short enough for none to be gone yet.
  RunSeconds(4.2f);
  EXPECT_EQ(field.GetAllInChildren<DeathMeteor>().size(), 10u);

  T_WaveControl::instance->ExitBattle();
  RunFrames(2);
  EXPECT_THAT(field.GetAllInChildren<DeathMeteor>(), testing::IsEmpty());
}

TEST_F(BossFightTest, NothingHurtsTheMistWalkerWhileHeChangesAndHisHelpersFallWithHim) {
  CloneDataBossUnit& walker = Fight(MistWalker());
  BossUnit& body = walker.BossUnit();
  ASSERT_TRUE(RunUntilCast(walker, "wb_return"));
  Wound(walker, 55);
  ASSERT_TRUE(RunUntil([&] { return walker.BossPattern->IsTransforming; }));
  const float health = body.currentHealth;
  Hit(walker, 5000);
  Wound(walker, 50);
  // Neither the plain hit nor the wound of half his health may get through during the change.
  EXPECT_EQ(body.currentHealth, health);
  // He himself and two helpers.
  EXPECT_EQ(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).size(), 3u);

  ASSERT_TRUE(RunUntil([&] {
    MendCastle();
    return !walker.BossPattern->IsTransforming;
  }));
  Hit(walker, 100'000'000);
  RunFrames(5);
  EXPECT_THAT(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy), testing::IsEmpty());
}

TEST_F(BossFightTest, AReloadInMidFightLeavesAnOrdinaryWaveToComeNext) {
  Fight(FireDemon());
  CloudControl::Instance->ReloadFromSplash();
  // Gives the reload time to begin, so that the wait below is not answered by the game that is
  // still running.
  RunSeconds(1);
  ASSERT_TRUE(RunUntil(Game::IsReady));
  T_WaveControl::instance->StartBattle();
  EXPECT_EQ(T_WaveControl::instance->lastBattleMode, BattleMode::Wave);
}

TEST_F(BossFightTest, APlainBossChangesItsPatternOnceForEachTriggerAlsoInMidBlow) {
  const auto& demon = dynamic_cast<const DataFireDemon&>(FireDemon());
  // Static, so that the data outlives the test body and a boss that still refers to it while the
  // game is taken down finds it intact.
  static DataWorldBoss plain;
  // Copies only the DataWorldBoss part, so the result is no fire demon any more and follows the
  // pattern list given below.
  plain = demon;
  plain.patternBoss = {{EventOnUnit::Normal, 0, {demon.NormalATK}},
                       {EventOnUnit::HpTrigger, 50, {demon.NormalATK}},
                       {EventOnUnit::HpTrigger, 30, {demon.DoubleATK}},
                       {EventOnUnit::HitTrigger, 5000, {demon.ImpactATK}}};
  CloneDataBossUnit& boss = Fight(plain);
  ASSERT_TRUE(RunUntilCast(boss, "wb_club"));

  // Leaves 25 percent and so passes the triggers at 50 and at 30 in one go. The pattern of the
  // lower one must win.
  Wound(boss, 75);
  Hit(boss, 1);
  EXPECT_TRUE(RunUntilCast(boss, "wb_double"));
  // Reaches the hit trigger without taking any health, all within one frame and thus in the middle
  // of whatever the boss is doing.
  for (int hit = 0; hit < 5000; ++hit) Hit(boss, 0);
  EXPECT_TRUE(RunUntilCast(boss, "wb_impact"));
}

TEST_F(BossFightTest, ABossComesAsNearAsItsPresentPatternNeeds) {
  const auto& demon = dynamic_cast<const DataFireDemon&>(FireDemon());
  static DataWorldBoss plain;
  static DoubleATKAbility far, near;
  far = near = dynamic_cast<const DoubleATKAbility&>(*demon.DoubleATK);
  far.skillRange = 8;
  near.skillRange = 3;
  // Both abilities are copies of the same one, so only a name of its own tells the second from the
  // first.
  near.skillID = "near";
  plain = demon;
  plain.patternBoss = {{EventOnUnit::Normal, 0, {&far}}, {EventOnUnit::HpTrigger, 50, {&near}}};
  CloneDataBossUnit& boss = Fight(plain);
  ASSERT_TRUE(RunUntilCast(boss, "wb_double"));
  Wound(boss, 60);
  Hit(boss, 1);
  // At a distance of 8 the second ability is out of reach. A boss that stayed where the first
  // pattern had stopped it would never cast this, and the wait would run out.
  EXPECT_TRUE(RunUntilCast(boss, "near"));
}

TEST(BossSkillOrderTest, AnUrgentAbilityWaitsForTheCastAndKeepsItsPlaceWhenRefused) {
  // The two hold the same data and are told apart by their addresses alone.
  const DataBossAbility blow, rage;
  BossSkillOrder order;
  order.AddOrderSkill(blow, CastPriority::Normal);
  EXPECT_EQ(order.SelectSkill(), &blow);
  order.AddOrderSkill(rage, CastPriority::Major);
  // The first ability is still being cast, and even a Major one does not interrupt it.
  EXPECT_EQ(order.SelectSkill(), nullptr);

  order.OnSkillComplete();
  order.AddOrderSkill(blow, CastPriority::Normal);
  EXPECT_EQ(order.SelectSkill(), &rage);
  order.SkillCancel();
  // A cancelled cast goes back to its place in front of the normal one. Only a completed one
  // leaves the queue.
  EXPECT_EQ(order.SelectSkill(), &rage);
  order.OnSkillComplete();
  EXPECT_EQ(order.SelectSkill(), &blow);
}

}  // namespace
