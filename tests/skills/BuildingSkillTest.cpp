/*
 * Tests skills that belong to a building instead of a unit: when they fire, what they cost and
 * what they leave behind. Each test adjusts ability data, hands it to a controller made by
 * Building, triggers it, and compares mana, stats or units before and after. Passing the abilities
 * comes before Init, and costs must be set before the skill is used.
 */
#include "battle/field/CollectDataAllUnit.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/SkillTest.h"
#include "skills/buildings/BuildingSummonSkill.h"
#include "skills/buildings/FlagSkillController.h"

namespace {

class BuildingSkills : public SkillTest {
 protected:
  // Without regeneration the difference in mana is exactly what a skill has cost, even across
  // seconds of battle.
  BuildingSkills() { ManaPlayer::Instance->isNoRegenMana = true; }

  template <class Controller = FlagSkillController>
  Controller& Building(std::vector<const DataAbility*> abilities) {
    auto& skills = Root().AddChild<Controller>("Building");
    skills.SetMyAbilities(std::move(abilities));
    skills.Init();
    return skills;
  }
};

TEST_F(BuildingSkills, AFlagFiresAllItsSkillsTogetherAndPaysForEach) {
  DataBloodLordAbility& toll = Ability<DataBloodLordAbility>("sk_toll");
  toll.percentSkillDamage = 50;
  DataFrozenAbility& frost = Ability<DataFrozenAbility>("sk_frost");
  frost.cost = toll.cost = 100;
  FlagSkillController& flag = Building({&Ability<DataAbilityBuff>("sk_fair"), &frost, &toll});
  const SummonUnitBase& thief = AddDummy(kRoad, 1000);
  const float mana = Mana();

  flag.UseActiveSkill();
  EXPECT_TRUE(thief.ProcReceiver()->IsProc(ProcAttack::Freeze));
  // The dummy loses 501 of its 1000: the half that 50 percent takes, and one more.
  EXPECT_EQ(thief.currentHealth, 499);
  // Frost and toll cost 100 each, and the third skill adds nothing to the bill. The three together
  // count as one use.
  EXPECT_EQ(Mana(), mana - 200);
  EXPECT_GT(CurrencyStorages::Instance->goldBoost, 0);
  EXPECT_EQ(flag.useCount, 1);
}

TEST_F(BuildingSkills, AFlagTakesNoManaWhileNobodyFeelsItsSkill) {
  DataFrozenAbility& frost = Ability<DataFrozenAbility>("sk_frost");
  DataBloodLordAbility& toll = Ability<DataBloodLordAbility>("sk_toll");
  frost.cost = toll.cost = 100;
  const float mana = Mana();
  Building({&toll}).UseActiveSkill();
  EXPECT_EQ(Mana(), mana) << "nobody is there";
  AddEnemy(Variant("e201"), kRoad);
  // The enemy is a boss and stays for the next check as well: frost cannot touch it and is free,
  // toll can and is paid.
  Building({&frost}).UseActiveSkill();
  EXPECT_EQ(Mana(), mana) << "no boss freezes";
  Building({&toll}).UseActiveSkill();
  EXPECT_EQ(Mana(), mana - 100);
}

TEST_F(BuildingSkills, ASkillWaitsForItsCooldownItsPriceAndTheBattle) {
  DataAbilityBuff& cry = Ability<DataAbilityBuff>("sk_cry");
  cry.cooldown = 1;
  cry.cost = 50;
  auto& building = Building<BuildingSkillController>({&cry});
  const CloneDataHeroUnit& hero = AddHero("h001t1c1");
  const float damage = Stat(hero, ModifyStatsType::Damage);
  const auto paidByTap = [&] {
    const float before = Mana();
    building.OnMouseDown();
    return before - Mana();
  };

  EXPECT_EQ(paidByTap(), 50);
  EXPECT_GT(Stat(hero, ModifyStatsType::Damage), damage);
  EXPECT_EQ(paidByTap(), 0) << "cooling down";
  RunSeconds(1.1f);
  // The factor applies to the base cost, not to the last result: 50 times 64 is too dear, and 50
  // times 2 further down is 100 again.
  building.TryGetActiveSkill()->ModifySkillCost(0, 64);
  EXPECT_EQ(paidByTap(), 0) << "too dear";
  // The refused tap must not have started a cooldown, or the next one could not pay at once.
  building.TryGetActiveSkill()->ModifySkillCost(0, 2);
  EXPECT_EQ(paidByTap(), 100);
  EndBattle();
  EXPECT_EQ(paidByTap(), 0);
}

TEST_F(BuildingSkills, AFlagLendsItsEffectForAWhileToWhoHasTenTimesItsCost) {
  DataAddProcAbility& gust = Ability<DataAddProcAbility>("sk_gust");
  gust.cost = 10;
  FlagSkillController& flag = Building({&gust});
  // A reference to the live list of the hero's last skill, so the later checks see effects come
  // and go without asking again.
  const auto& effects = AddHero("h001t1c1").ISkillControl()->MySkills().back()->currentProc();
  ManaPlayer::Instance->currentMana = 99;
  flag.UseActiveSkill();
  EXPECT_THAT(effects, testing::IsEmpty());

  // The threshold is ten times the cost of 10, but only the cost itself is taken, which leaves 90.
  ManaPlayer::Instance->currentMana = 100;
  flag.UseActiveSkill();
  EXPECT_THAT(effects, testing::ElementsAre(gust.proc));
  EXPECT_EQ(Mana(), 90);
  RunSeconds(gust.dataProcAbility.procTimeDuration + 0.1f);
  EXPECT_THAT(effects, testing::IsEmpty());
}

TEST_F(BuildingSkills, AGemBringsMoreAndStrongerUnitsWithEachCallUpToTheCap) {
  struct Summoner : Component, IGemSummoner {};
  DataAbilitySummoned& foxes = Ability<DataAbilitySummoned>("sk_foxes");
  foxes.abilityType = AbilityType::PassiveAbility;
  foxes.summonPerRound = 1;
  foxes.maxSummon = 2;
  foxes.cooldown = 1;
  auto& store = Building<BuildingSkillController>({&foxes});
  // The upgrade is found by its skill id and is added after Init, so it has to be read when the
  // skill is used.
  store.object().Add<Summoner>().upgradeEffectiveList = {{.id = "sk_foxes", .waveMod = 30, .amountMod = 2}};

  const auto summons = [] { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Player); };
  // A call brings 3 foxes, the 1 of summonPerRound and 2 more from amountMod. The third call finds
  // the cap of 6 reached and adds none.
  for (const size_t total : {3, 6, 6}) {
    store.UsePassiveSkill();
    // Stops the test on a mismatch, so the index into the list below is never used on an empty
    // one.
    ASSERT_EQ(summons().size(), total);
    RunSeconds(1.1f);
  }
  const DataSummonedUnit& fox = *foxes.dataPlayerSummoned;
  const float power = fox.GetMultPowerOnUnit() * FormulaEnemyWave::GetPowerUnitByWave(30, UnitType::Summon);
  EXPECT_NEAR(summons()[0]->GetStatOnBattle(ModifyStatsType::Damage), power * fox.ratioStats.ratioDamage, 1);
}

}  // namespace
