/*
 * Checks worn equipment in two settings. In town, pieces go on and off through EquipmentManager,
 * and the bag entry's EquippedBy mark tells who wears them. In battle, a piece is written straight
 * into the hero's container, a hero is spawned, and its stats, hits, cooldown or summons are
 * measured. The battle tests put the piece on before spawning the hero that is measured with it.
 */
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/field/CollectDataAllUnit.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/units/PlayerContainer.h"
#include "skills/SkillTest.h"
#include "town/equipment/EquipmentDisintegrate.h"
#include "town/equipment/EquipmentManager.h"
#include "town/items/ItemMechanic.h"
#include "town/items/ItemTest.h"

namespace {

bool IsAccessory(const DataTypeEquipment& piece) { return piece.equipmentType == EquipmentType::Accessory; }

class WornEquipmentTest : public ItemTest {
 protected:
  static const DataUnit& Hazel(const char* form = "h001t1c1") { return *DataUnitQuery::FindUnit(form, UnitType::Hero); }
  // The leader is added to the player's units first, so that the returned unit is one the player
  // owns.
  static const DataUnit& OwnedLeader() {
    PlayerContainer::Instance->AddUnitPackItem("l001t1c1", 1);
    return *DataUnitQuery::FindUnit("l001t1c1", UnitType::Leader);
  }
  // Reads the mark from the bag, because the caller's piece is a separate copy. The piece must
  // still be in the bag, as the search result is used without a null check.
  static std::string MarkOf(const DataTypeEquipment& piece) { return Bag().SearchItemByContainer(piece.ToEntry())->EquippedBy; }
};

TEST_F(WornEquipmentTest, AWeaponFitsOnlyItsDivision) {
  for (const Division division : {Division::Warrior, Division::Archer, Division::All}) {
    const DataTypeEquipment weapon = GivePiece([&](const auto& piece) { return !IsAccessory(piece) && piece.division == division; });
    EquipmentManager::Equip(weapon, Hazel());
    // Hazel takes the Archer weapon and the one for All. The Warrior weapon goes through the same
    // Equip call, which must leave it off.
    EXPECT_EQ(EquipmentUtility::CheckEquippedOn(Hazel(), weapon), division != Division::Warrior);
  }
}

TEST_F(WornEquipmentTest, APieceStaysOnThroughEnhancingPromotionAndRestart) {
  Give("iCOIN", 10'000'000);
  DataTypeEquipment ring = GivePiece(IsAccessory);
  EquipmentManager::Equip(ring, Hazel());
  // Stops at the first success, so the ring gains exactly one level; 31 merely caps the attempts.
  for (int attempt = 0; attempt < 31 && !ItemMechanic::Instance->Enhancement.Enhance(ring);) ++attempt;
  // Promotes the hero to another form while the ring is on, so the wearer is looked up under the
  // new ID from here on.
  PlayerContainer::Instance->AddUnitPackItem("h001t2c1", 1);
  Save();
  RestartGame();

  // The local ring outlives the restart and holds the enhanced stat, which the reloaded bag must
  // match for the promoted hero.
  const ContainerValueOperate stat = ring.maxStats.front();
  EXPECT_EQ(ring.currentEnhance, 1);
  EXPECT_EQ(Bag().GetItemStats("h001t2c1", UnitType::Hero, stat.modifyStatsType), stat);
  // A worn piece cannot be sold; the same sale goes through once the ring is taken off.
  EXPECT_FALSE(EquipmentDisintegrate::ItemSell(ring));

  EquipmentManager::UnEquip(ring);
  EXPECT_FALSE(EquipmentUtility::CheckEquippedOn(Hazel("h001t2c1"), ring));
  EXPECT_TRUE(EquipmentDisintegrate::ItemSell(ring));
}

TEST_F(WornEquipmentTest, APieceMovesOnlyAfterAYesAndFreesTheOneItReplaces) {
  const DataTypeEquipment ring = GivePiece(IsAccessory), belt = GivePiece(IsAccessory);
  const DataUnit& leader = OwnedLeader();
  EquipmentManager::Equip(ring, Hazel());
  EquipmentManager::Equip(belt, leader);
  // The ring is on Hazel, so this call only raises the question, and the mark stays hers until the
  // yes button is pressed. The move then also clears the mark of the belt the leader was wearing.
  EquipmentManager::Equip(ring, leader);
  EXPECT_EQ(MarkOf(ring), "h001t1c1");

  UIPanelController::Instance->confirmPanel->yesButton->InvokeBTN();
  EXPECT_EQ(MarkOf(ring), "l001t1c1");
  EXPECT_EQ(MarkOf(belt), "");
  EXPECT_TRUE(EquipmentUtility::CheckEquippedOn(leader, ring));
  EXPECT_FALSE(EquipmentUtility::CheckEquippedOn(Hazel(), ring));
}

// A hero in a running battle, with or without a piece.
class GearInBattleTest : public SkillTest {
 protected:
  // Wear needs both components, and it writes to the first hero container, so that one has to
  // exist beforehand.
  GearInBattleTest() {
    Root().Add<PlayerContainer>().heroContainers = {{.ID = "h001t1c1"}};
    Root().Add<InventoryItemSystem>();
  }

  // Finds a seed whose generated piece satisfies the condition, then builds it at tier S and level
  // 0. The piece goes into the bag as well as the slot, since the slot holds just its ID. A later
  // call replaces an earlier piece only when both belong in the same slot.
  static DataTypeEquipment Wear(const std::function<bool(const DataTypeEquipment&)>& fits) {
    const DataTypeEquipment piece = EquipmentGenerate::GetEquipmentByTier(SeedOf(fits), 0, ItemTier::S);
    InventoryItemSystem::Instance->AddEquipment(piece);
    PlayerUnitContainer& hero = PlayerContainer::Instance->heroContainers.front();
    (IsAccessory(piece) ? hero.accessory : hero.weapon) = {piece.itemID, true};
    return piece;
  }
  static DataTypeEquipment Wear(ItemAbilityName ability) {
    return Wear([=](const auto& piece) { return piece.itemAbility->abilityItem == ability; });
  }
};

TEST_F(GearInBattleTest, ItsStatsCount) {
  const float bare = Stat(AddHero("h001t1c1"), ModifyStatsType::CriRate);
  const DataTypeEquipment piece = Wear([](const auto& each) { return each.maxStats[0].modifyStatsType == ModifyStatsType::CriRate; });
  // A second hero is spawned for this reading, so the difference from the bare one is the piece's
  // flat bonus.
  EXPECT_FLOAT_EQ(Stat(AddHero("h001t1c1"), ModifyStatsType::CriRate), bare + piece.maxStats[0].flat);
}

TEST_F(GearInBattleTest, AWeaponsEffectRidesOnTheHits) {
  Wear([](const auto& piece) { return piece.itemAbility->proc == ProcAttack::Stun; });
  const SummonUnitBase& thief = AddDummy(kRoad, 1e6f);
  HeroWith({&Ability("atk_bow")});
  EXPECT_TRUE(RunUntil([&] { return thief.ProcReceiver()->IsProc(ProcAttack::Stun); }, 3));
}

TEST_F(GearInBattleTest, ACooldownPieceShortensEveryWait) {
  // A piece that also had a Cooldown stat would change the wait a second time, and the sum at the
  // end would no longer hold.
  const DataTypeEquipment piece = Wear([](const auto& each) {
    return each.itemAbility->abilityItem == ItemAbilityName::Cooldown &&
           std::ranges::count(each.maxStats, ModifyStatsType::Cooldown, &ContainerValueOperate::modifyStatsType) == 0;
  });
  const DataAbilityAttack& meteor = Ability("sk_meteor");
  const CloneDataHeroUnit& hero = HeroWith({&meteor});
  AddDummy(kRoad, 1e6f);
  Tap(hero);
  // Read right after the tap, before time runs, so the whole wait is still left. The power is
  // added, so a piece that shortens the wait carries a negative one.
  EXPECT_FLOAT_EQ(ActiveSkill(hero).CooldownTimeLeft(), meteor.cooldown + piece.itemAbility->abilityPower);
}

TEST_F(GearInBattleTest, ADoublingPieceDoublesOnlyItsKindOfSkill) {
  // Each ability is tried on both kinds of skill: DoubleCast must double the meteor and leave the
  // bow at one hit, and DoubleAttack the reverse.
  const std::tuple<ItemAbilityName, const char*, size_t> cases[] = {{ItemAbilityName::DoubleCast, "sk_meteor", 2},
                                                                    {ItemAbilityName::DoubleAttack, "sk_meteor", 1},
                                                                    {ItemAbilityName::DoubleAttack, "atk_bow", 2},
                                                                    {ItemAbilityName::DoubleCast, "atk_bow", 1}};
  AddDummy(kRoad, 1e6f);
  for (const auto& [ability, id, hits] : cases) {
    Wear(ability);
    DataAbilityAttack& skill = Ability(id);
    // Keeps the next regular attack out of the extra second below, so that a second bow hit can
    // only come from the piece.
    skill.attackSpeed = 0.1f;
    const CloneDataHeroUnit& hero = HeroWith({&skill});
    // Starts mana afresh, so that a case does not depend on what the one before it spent.
    ManaPlayer::Instance->Init();
    Tap(hero);
    ASSERT_TRUE(RunUntil([&] { return HitsLanded(hero) > 0; }, 15)) << id;
    // Leaves time for the doubled hit to land after the first, or for an unwanted one to show
    // itself.
    RunSeconds(1);
    EXPECT_EQ(HitsLanded(hero), hits) << id << " with " << EnumName(ability);
    // Otherwise this hero would stay in the field and keep fighting during the next case.
    hero.object().Destroy();
  }
}

TEST_F(GearInBattleTest, ASummonersPieceAlwaysCallsOneMoreAsStrongAsTheOthers) {
  Wear(ItemAbilityName::SummonedPerRound);
  DataAbilitySummoned& foxes = Ability<DataAbilitySummoned>("sk_foxes");
  foxes.maxSummon = 3;
  foxes.cooldown = 1;
  const CloneDataHeroUnit& russet = HeroWith({&foxes});
  const auto summons = [] { return CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Player); };
  for (const size_t total : {3, 5, 7}) {
    Tap(russet);
    // Longer than the cooldown of 1, so the next tap finds the skill ready. The total grows from 3
    // to 5 to 7, past the maxSummon of 3.
    RunSeconds(1.5f);
    ASSERT_EQ(summons().size(), total);
  }
  // Goes over all the living foxes, so the additional ones must also have half of the summoner's
  // damage.
  for (const StatsUnitController* fox : summons())
    EXPECT_NEAR(fox->GetStatOnBattle(ModifyStatsType::Damage), Stat(russet, ModifyStatsType::Damage) / 2, 0.5f);
}

}  // namespace
