/*
 * Follows skills from the decision to cast, through price, cooldown and animation, to the hit or
 * buff that results. Tests put a few units on the field, tap them or let time run, and read hits,
 * mana and readiness. Others question the gates for automatic casting directly: the switch, the
 * player's saved wish and a bot's demands. Many waits end 0.1 seconds before or after a limit, so
 * a change in timing shows up as a failure.
 */
#include "battle/figures/UnitAnimationController.h"
#include "engine/figures/SkeletonAnimation.h"
#include "player/units/PlayerContainer.h"
#include "skills/SkillTest.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/casting/AutoActiveSkillController.h"
#include "skills/casting/ExtensionSkill.h"
#include "skills/casting/ModuleBotExecuteI.h"
#include "skills/casting/ModuleBotExecuteII.h"
#include "skills/casting/ModuleSkillBase.h"
#include "skills/casting/SkillControllerBase.h"

namespace {

using Casting = SkillTest;

// At level 1: its base of 40 and its share of the pool.
constexpr float kCryCost = 70;

TEST(SkillPace, HasFloorsAndCaps) {
  // The percentage works on the base and the flat part comes after: 10 less 20 percent is 8, less
  // 1 is 7. The other order would give 7.2.
  EXPECT_FLOAT_EQ(CooldownSeconds(10, {-1, -0.2f}), 7);
  // A cut of 90 percent would leave 1 second, but no more than three quarters can be taken off.
  EXPECT_FLOAT_EQ(CooldownSeconds(10, {0, -0.9f}), 2.5f);
  EXPECT_FLOAT_EQ(CooldownSeconds(0, {}), 1);
  // The first argument is attacks per second: 1 raised by half is 1.5, plus 0.5 is 2, so one
  // attack each 0.5 seconds.
  EXPECT_FLOAT_EQ(AttackIntervalSeconds(1, {0.5f, 0.5f}), 0.5f);
  // 80 attacks per second would be 0.0125 seconds apart; the interval stops at 0.02.
  EXPECT_FLOAT_EQ(AttackIntervalSeconds(80, {}), 0.02f);
  EXPECT_FLOAT_EQ(AttackIntervalSeconds(0, {}), 1);
  // The flat part drives the rate below zero, and the result is still a positive interval.
  EXPECT_FLOAT_EQ(AttackIntervalSeconds(1, {-2, 0}), 0.25f);
}

TEST_F(Casting, AHeroAttacksAtItsOwnPaceAndKeepsItsAbilityForATap) {
  const CloneDataHeroUnit& hazel = AddHero("h001t1c1");
  const SummonUnitBase& thief = AddDummy(kRoad, 1e6f);
  // Counting starts when the first hit lands, so the time that the shot needs to arrive drops out
  // of the pace measured below.
  ASSERT_TRUE(RunUntil([&] { return HitsLanded(hazel) == 1; }));
  RunSeconds(10.4f);
  EXPECT_EQ(HitsLanded(hazel), 1 + 12);
  EXPECT_TRUE(ActiveSkill(hazel).IsReady());

  Tap(hazel);
  EXPECT_TRUE(RunUntil([&] { return thief.ProcReceiver()->IsProc(ProcAttack::Slow); }, 2));
  const size_t hits = HitsLanded(hazel);
  EXPECT_TRUE(RunUntil([&] { return HitsLanded(hazel) > hits; }, 2)) << "she takes up her bow again";
}

TEST_F(Casting, NobodyShootsBeyondTheirRange) {
  // The dummy stands 17 away from the tower at first and 15 away after the move, so the range lies
  // between the two.
  const CloneDataTowerUnit& tower = AddTower("w001t1c1", {-2, -2});
  SummonUnitBase& thief = AddDummy({15, -2});
  RunSeconds(4);
  EXPECT_EQ(HitsLanded(tower), 0);
  thief.object().SetPosition({13, -2});
  EXPECT_TRUE(RunUntil([&] { return HitsLanded(tower) > 0; }, 3));
}

TEST_F(Casting, CostAndCooldownComeAtOnceAndTheEffectWithTheAnimation) {
  const CloneDataHeroUnit& bristle = AddHero("h003t1c1");
  const float damage = Stat(bristle, ModifyStatsType::Damage);
  const float mana = Mana();

  Tap(bristle);
  // The second tap falls into the cooldown that the first has just begun, so the price is taken
  // once. No time passes before the check, so regeneration cannot blur it.
  Tap(bristle);
  EXPECT_EQ(Mana(), mana - kCryCost);
  EXPECT_EQ(ActiveSkill(bristle).CooldownTimeLeft(), 20);
  // The buff must arrive between 0.4 and 0.6 seconds after the tap.
  RunSeconds(0.4f);
  EXPECT_EQ(Stat(bristle, ModifyStatsType::Damage), damage);
  RunSeconds(0.2f);
  EXPECT_FLOAT_EQ(Stat(bristle, ModifyStatsType::Damage), damage * 1.2f);

  // This makes 19.9 seconds since the tap and the next step 20.1, which shows that the cooldown of
  // 20 counts from the tap and not from the moment of the effect.
  RunSeconds(19.3f);
  EXPECT_FALSE(ActiveSkill(bristle).IsReady());
  RunSeconds(0.2f);
  EXPECT_TRUE(ActiveSkill(bristle).IsReady());
}

TEST_F(Casting, ATapWithoutTargetOrManaCostsNothing) {
  const CloneDataHeroUnit& orlo = AddHero("h002t1c1");
  Tap(orlo);
  EXPECT_TRUE(ActiveSkill(orlo).IsReady());

  AddDummy(kRoad);
  // One short of the price: neither mana nor cooldown may be touched by the tap.
  ManaPlayer::Instance->currentMana = ActiveSkill(orlo).currentSkillCost() - 1;
  const float mana = Mana();
  Tap(orlo);
  EXPECT_EQ(Mana(), mana);
  EXPECT_EQ(ActiveSkill(orlo).CooldownTimeLeft(), 0);
}

TEST_F(Casting, AFractionShortOfThePriceBuysNothing) {
  const CloneDataHeroUnit& bristle = AddHero("h003t1c1");
  // The price becomes 70.6 and has to be met in whole points: 70.8 is not enough, while 71 is, and
  // nothing of it remains.
  bristle.UnitBuffReceiver()->AddSkillCastBuff({.ValueOperate = {0.6f, 0, ModifyStatsType::SkillCost}, .duration = 9});
  ManaPlayer::Instance->currentMana = kCryCost + 0.8f;
  EXPECT_FALSE(ActiveSkill(bristle).IsReady());
  ManaPlayer::Instance->currentMana = kCryCost + 1;
  Tap(bristle);
  EXPECT_EQ(Mana(), 0);
}

TEST_F(Casting, APassiveThatComesDueDuringASpellJoinsIt) {
  DataAbilityBuff& passive = Ability<DataAbilityBuff>("sk_cry");
  passive.abilityType = AbilityType::PassiveAbility;
  const CloneDataHeroUnit& hero = HeroWith({&passive, &Ability<DataAbilityBuff>("sk_glow")});
  const float damage = Stat(hero, ModifyStatsType::Damage);
  Tap(hero);
  RunSeconds(2);
  // The cry was due while the tapped spell was under way. A factor of 1.2 means it was neither
  // dropped nor applied twice.
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), damage * 1.2f);
}

TEST_F(Casting, ASpellThatIsCutShortStillTakesEffectOnce) {
  const CloneDataHeroUnit& orlo = HeroWith({&Ability("sk_meteor")});
  AddDummy(kRoad);
  Tap(orlo);
  RunFrames(3);
  // Clears the animation three frames in, before the spell has taken effect. The hit must still
  // come, and exactly once.
  orlo.UnitAnimationController()->skeletonAnimation->state.SetEmptyAnimations(0);
  RunSeconds(3);
  EXPECT_EQ(HitsLanded(orlo), 1);
}

TEST_F(Casting, WhenTheTargetDiesFirstOnlyAnAreaSpellStillFlies) {
  for (const auto& [ability, hits] : {std::pair{"sk_thorn", 0}, std::pair{"sk_meteor", 1}}) {
    const CloneDataHeroUnit& hero = HeroWith({&Ability(ability)});
    SummonUnitBase& target = AddDummy(kRoad);
    Tap(hero);
    target.UnitForceDie(false);
    // Stands where the target stood, but arrives after its death. The area spell hits it, while
    // the aimed one must not choose it as a replacement.
    SummonUnitBase& bystander = AddDummy(kRoad);
    RunSeconds(3);
    EXPECT_EQ(HitsLanded(hero), hits) << ability;
    EXPECT_TRUE(ActiveSkill(hero).IsIdle());
    // Clears the field, so the hero of the next round has just its own target to aim at.
    bystander.UnitForceDie(false);
  }
}

TEST_F(Casting, EnemiesDecideAboutOnceASecond) {
  for (const auto& [kind, blows] : {std::pair{"e001", 10}, std::pair{"e005", 5}}) {
    SummonUnitBase& enemy = AddEnemy(Variant(kind), kGate, 10);
    RunSeconds(11.2f);
    // Reads the log of blows and empties it in one step, so the second kind of enemy is counted
    // from zero.
    EXPECT_EQ(std::exchange(BattleControllerBase::instance->attackerETP, {}).size(), blows) << kind;
    enemy.UnitForceDie(false);
    RunSeconds(1);
    // Restores the castle after the blows of this round.
    Castle().Init();
  }
}

TEST_F(Casting, AUnitThatIsAskedCastsItsAbilityOnlyWithTheSwitchOn) {
  CloneDataTowerUnit& tower = AddTower("w001t1c1");
  tower.InitSkillController({&Ability("sk_thorn")});
  // Stops the controller's own loop, so the calls to UseSkill below are the only thing that can
  // make the tower cast.
  tower.object().Get<SkillControllerBase>()->StopAllRoutines();
  AddDummy(kRoad);
  for (const bool isAuto : {false, true}) {
    AutoActiveSkillController::Instance->SetAutoATKByBTN(isAuto);
    for (int frame = 0; frame < 2; ++frame) {
      tower.ISkillControl()->UseSkill();
      RunFrames(1);
    }
    EXPECT_EQ(ActiveSkill(tower).IsReady(), !isAuto);
  }
}

TEST_F(Casting, AnOrderToStormTheCastleHoldsForItsTime) {
  const SummonUnitBase& guard = AddSummon(Dummy(), kGate, 0, 1000);
  SummonUnitBase& thief = AddEnemy(Variant("e001"), kGate, 100);
  thief.SetUnitTarget(guard.StatsUnitController());
  ISkillControl& orders = *thief.SkillController();
  orders.SetOverrideTargetToCastle(true, 2);
  // The same order again adds half its length: 2 and 1 make 3 seconds, so it holds at 2.9 and is
  // over at 3.1.
  orders.SetOverrideTargetToCastle(true, 2);
  RunSeconds(2.9f);
  // The thief had the guard as its target, yet the order sends its blows to the castle.
  EXPECT_EQ(guard.currentHealth, 1000);
  EXPECT_LT(Castle().CurrentPercentHP(), 1);
  EXPECT_TRUE(orders.IsOverrideTargetToCastle());
  RunSeconds(0.2f);
  EXPECT_FALSE(orders.IsOverrideTargetToCastle());
}

TEST_F(Casting, ASecondStopAddsHalfItsLength) {
  const CloneDataHeroUnit& hazel = AddHero("h001t1c1");
  AddDummy(kRoad);
  ISkillStopControl& stops = hazel.ISkillControl()->MyStopSkillControl();
  stops.StopAllSkillTime(2);
  RunSeconds(0.5f);
  // Given at 0.5 seconds, this adds 1 to the running 2, so the stop ends at 3. The tap at 2.9 must
  // do nothing, and at 3.1 the unit is free again.
  stops.StopAllSkillTime(2);
  RunSeconds(2.4f);
  Tap(hazel);
  EXPECT_TRUE(ActiveSkill(hazel).IsReady());
  EXPECT_EQ(HitsLanded(hazel), 0);
  RunSeconds(0.2f);
  EXPECT_FALSE(stops.isStopAllSkill);
}

TEST_F(Casting, PassivesAreTriedFirstAndTheLastActiveGetsTheButton) {
  const auto passive = [&](std::string id) {
    // Each call has to yield a record of its own, because the two passives are given different
    // ids.
    DataAbility& ability = Ability("atk_bow");
    ability.skillID = id;
    ability.abilityType = AbilityType::PassiveAbility;
    return &ability;
  };
  DataAbility& disabled = Ability("sk_thorn");
  disabled.isDisableData = true;
  const CloneDataHeroUnit& hero =
      HeroWith({&Ability("atk_axe"), passive("first"), &Ability("sk_volley"), &Ability("sk_meteor"), passive("second"), &disabled});

  std::vector<std::string> order;
  for (const auto& skill : hero.ISkillControl()->MySkills()) order.push_back(skill->dataSkillCurrent().skillID);
  // Passives come before the others, and both groups run backwards through the list that was
  // handed in. The disabled ability is left out altogether.
  EXPECT_THAT(order, testing::ElementsAre("second", "first", "sk_meteor", "sk_volley", "atk_axe"));
  EXPECT_EQ(ActiveSkill(hero).dataSkillCurrent().skillID, "sk_meteor");
}

TEST_F(Casting, AWholeBattlePassiveIsCastOnceEvenWithAnInitialCooldown) {
  DataAbilityBuff& passive = Ability<DataAbilityBuff>("sk_cry");
  passive.abilityType = AbilityType::PassiveAbility;
  passive.cooldown = passive.duration = 9999;
  // If the initial cooldown were obeyed here, the first cast would be 9999 seconds away and the
  // buff would never be seen.
  passive.initialCooldown = true;
  ManaPlayer::Instance->isNoRegenMana = true;
  const float mana = Mana();
  const CloneDataHeroUnit& hero = HeroWith({&Ability("atk_bow"), &passive});
  const float damage = Stat(hero, ModifyStatsType::Damage);
  RunSeconds(30);
  EXPECT_FLOAT_EQ(Stat(hero, ModifyStatsType::Damage), damage * 1.2f);
  // One price for the whole 30 seconds. Regeneration is off, so a second cast could not hide.
  EXPECT_EQ(Mana(), mana - kCryCost);
}

TEST_F(Casting, ALeaderUsesItsAbilityWithoutBeingAsked) {
  CloneDataLeaderUnit& leader = AddLeader("l002t1c1");
  leader.InitSkillController({&Ability("sk_volley"), &Ability("atk_ladle")});
  const SummonUnitBase& thief = AddDummy({4, -2}, 1e6f);
  // Neither a tap nor the automatic switch is involved; the leader decides by itself and then goes
  // on with its plain attack.
  EXPECT_TRUE(RunUntil([&] { return thief.ProcReceiver()->IsProc(ProcAttack::Slow); }, 3));
  EXPECT_TRUE(RunUntil([&] { return HitsLanded(leader) >= 3; }, 4));
}

TEST_F(Casting, LeadersAndTowersKeepTheirAbilityForTheFoeThatThePlayerWishes) {
  auto& owned = Root().AddChild<PlayerContainer>("Possessions");
  // The wishes are stored before the fighters are posted. Both wait for a boss with their ability.
  owned.leaderContainers = {{.ID = "l002t1c1", .autoSkill = AutoSkill::Boss}};
  owned.towerContainers = {{.ID = "w001t1c1", .autoSkill = AutoSkill::Boss}};
  const std::array<CloneBase*, 2> fighters{&AddLeader("l002t1c1"), &AddTower("w001t1c1")};
  for (CloneBase* fighter : fighters) fighter->InitSkillController({&Ability("sk_thorn"), &Ability("atk_bow")});
  AddDummy({4, -2}, 1e6f);
  // A plain dummy is no boss, so after 4 seconds the ability is still unused although ordinary
  // attacks have landed.
  RunSeconds(4);
  for (const CloneBase* fighter : fighters) {
    EXPECT_TRUE(ActiveSkill(*fighter).IsReady());
    EXPECT_GT(HitsLanded(*fighter), 0) << "the attack waits for nobody";
  }
  AddEnemy(Variant("e201"), kRoad, 1e6f);
  for (const CloneBase* fighter : fighters) EXPECT_TRUE(RunUntil([&] { return !ActiveSkill(*fighter).IsReady(); }, 4));
}

TEST_F(Casting, TheGateOpensWhenThePlayersWishComesTrue) {
  ManaPlayer& mana = *ManaPlayer::Instance;
  // Just under the half that the first wish asks for.
  mana.currentMana = mana.currentMaxMana * 0.49f;
  SummonUnitBase& thief = AddDummy({12, -2});
  const std::pair<AutoSkill, std::function<void()>> wishes[] = {
      {AutoSkill::MP, [&] { mana.currentMana = mana.currentMaxMana / 2; }},
      {AutoSkill::HP, [&] { Castle().UnitForcePercentDamaged(51, false); }},
      {AutoSkill::Near, [&] { thief.object().SetPosition({3, -2}); }},
      {AutoSkill::Elite, [&] { AddEnemy(Variant("e101"), kRoad); }},
      {AutoSkill::Boss, [&] { AddEnemy(Variant("e201"), kRoad); }},
  };
  // The wishes are made true one after the other and nothing is undone, so their order matters:
  // the elite enemy is already there when the boss wish must still be false. For the enemy's side
  // the gate is open without any of this.
  for (const auto& [wish, makeTrue] : wishes) {
    EXPECT_FALSE(ModuleBotExecuteII(wish, UnitTag::Player).IsExecute()) << EnumName(wish);
    EXPECT_TRUE(ModuleBotExecuteII(wish, UnitTag::Enemy).IsExecute()) << EnumName(wish);
    makeTrue();
    EXPECT_TRUE(ModuleBotExecuteII(wish, UnitTag::Player).IsExecute()) << EnumName(wish);
  }
}

TEST_F(Casting, ABotWaitsUntilAllItsDemandsAreMet) {
  const ModuleBotExecuteI bot{{.isHPCastleLower = true, .lowerPercentHP = 60, .isBossTarget = true, .bossWeight = 1}, UnitTag::Player};
  // Half of the health is below the 60 percent demanded, but the boss is still missing.
  Castle().UnitForcePercentDamaged(50, false);
  EXPECT_FALSE(bot.IsExecute());
  AddEnemy(Variant("e201"), kRoad);
  EXPECT_TRUE(bot.IsExecute());
  // A full castle closes the gate again although the boss stays: the demands are weighed at each
  // question and not remembered.
  Castle().Init();
  EXPECT_FALSE(bot.IsExecute());
}

TEST_F(Casting, AutomaticCastingNeedsTheSwitchAndTheSavedWish) {
  Root().AddChild<PlayerContainer>("Possessions").heroContainers = {{.ID = "h001t1c1", .autoSkill = AutoSkill::Boss}};
  ISkillControl& hazel = *AddHero("h001t1c1").ISkillControl();
  ISkillControl& orlo = *AddHero("h002t1c1").ISkillControl();
  // The second hero has no saved wish, so the switch alone decides for it. The first also needs
  // the boss.
  EXPECT_FALSE(orlo.CastSkillAble());

  AutoActiveSkillController::Instance->SetAutoATKByBTN(true);
  EXPECT_TRUE(orlo.CastSkillAble());
  EXPECT_FALSE(hazel.CastSkillAble());
  AddEnemy(Variant("e201"), kRoad);
  EXPECT_TRUE(hazel.CastSkillAble());
}

}  // namespace
