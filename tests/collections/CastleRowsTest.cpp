#include "app/panels/UIPanelController.h"
#include "battle/damage/DamageData.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastleTest.h"
#include "collections/rows/PlaceHints.h"
#include "community/guild/GuildChampion.h"
#include "definitions/abilities/DataTypeBullet.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataPlayerHero.h"
#include "definitions/units/DataPlayerTownArcher.h"
#include "engine/data/Json.h"
#include "engine/input/Collider.h"
#include "player/units/PlayerPromoteSave.h"
#include "support/Places.h"

namespace {

using CastleRowsTest = CastleTest;

const CollectEachSideDataUnits& PlayerSide() { return *CollectDataAllUnit::Instance->playerSide; }

TEST_F(CastleRowsTest, ANewPlayerHasThreeHeroesAndAnArcherReadyToFight) {
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
  EXPECT_EQ(Record("h003t1c1")->slot, 2);
  EXPECT_TRUE(Heroes().castleSlotButtons[12]->IsUnlocked());
  EXPECT_EQ(PlayerSide().unitHero.size(), 3u);
  EXPECT_EQ(PlayerSide().unitTownArcher.size(), 1u);
}

TEST_F(CastleRowsTest, PlacesAreMarkedOnlyWhileATapThereLeadsToSomething) {
  using enum PlaceHint;
  const auto hints = [] {
    const PlaceHints& marks = *Heroes().object().Get<PlaceHints>();
    constexpr int kManned = 0, kFree = 12, kClosed = 3;
    return std::array{marks.HintFor(kManned), marks.HintFor(kFree), marks.HintFor(kClosed)};
  };
  Wallet().AddCoin(FormulaCurrency::GetCostUpgradeUnit(UnitType::Hero, 1) - 1, Gain::Loot);
  EXPECT_EQ(hints(), (std::array{None, None, None}));
  Wallet().AddCoin(1, Gain::Loot);
  EXPECT_EQ(hints(), (std::array{Raise, None, None}));
  Wallet().AddCoin(5000, Gain::Loot);
  EXPECT_EQ(hints(), (std::array{Raise, Fill, None}));
  T_WaveControl::instance->StartBattle();
  EXPECT_EQ(hints(), (std::array{None, None, None}));
}

TEST_F(CastleRowsTest, PlacesOpenWithTheCastleLevelWhateverElseIsOpen) {
  EXPECT_EQ(Towers().AddUnitSlot(SlotType::Extra), 4);
  const struct {
    int level, heroes, towers;
  } steps[] = {{2, 3, 0}, {3, 4, 0}, {9, 6, 0}, {10, 6, 1}, {12, 8, 1}, {56, 8, 3}, {106, 12, 4}, {9999, 12, 4}};
  for (const auto& [level, heroes, towers] : steps) {
    Castle().JustLevelUp(level - Castle().Level());
    EXPECT_EQ(Heroes().SlotCount(), heroes) << level;
    EXPECT_EQ(Towers().SlotCount(), towers) << level;
  }
  EXPECT_EQ(OpenPlace(Towers(), SlotType::Extra, 0), 4);
  EXPECT_EQ(OpenPlace(Towers(), SlotType::Extra, 1), std::nullopt);

  Wallet().AddCoin(1'000'000'000, Gain::Loot);
  Castle().UpgradeClick();
  EXPECT_EQ(Wallet().Coin(), 1'000'000'000);
}

TEST_F(CastleRowsTest, EachArcherLevelAddsAnArcherUntilTheGalleriesAreFull) {
  const int powerOfOne = Archers().GetTotalPower();
  Wallet().AddCoin(Archers().NextLevelCost(), Gain::Loot);
  Archers().UpgradeClick();
  EXPECT_EQ(Wallet().Coin(), 0);
  EXPECT_EQ(PlayerSide().unitTownArcher.size(), 2u);
  EXPECT_GT(Archers().GetTotalPower(), 2 * powerOfOne);

  PlayerContainer::Instance->AddUnitPackItem(Archers().dataPlayerTownArcher->unitID, 23);
  EXPECT_EQ(Document().ArcherLevel, 25);
  EXPECT_EQ(PlayerSide().unitTownArcher.size(), 20u);
}

TEST_F(CastleRowsTest, TheChosenArrowReachesEveryArcherUntilItIsReset) {
  Archers().JustLevelUp(2);
  const auto lastArchersShot = [] {
    DamageData hit;
    DataTypeBullet bullet;
    Archers().townArcherList.back()->object().Get<ModifyTownArcherArrow>()->ModArrow(hit, bullet);
    return hit;
  };
  Archers().ModArrowTownArcher({TownArcherModArrow::Poison, 100, 10, 3});
  EXPECT_FALSE(lastArchersShot().listDataProc.empty());
  Archers().ResetModArrowTownArcher();
  EXPECT_TRUE(lastArchersShot().listDataProc.empty());
}

TEST_F(CastleRowsTest, RefusedPaymentsChangeNothing) {
  Grant("h001t2c1");
  Wallet().AddCoin(1, Gain::Loot);
  Wallet().AddCrystal(9, Gain::Gift);
  Wallet().SaveAllCurrency();
  const Json before = ToJson(Document());

  Castle().UpgradeClick();
  Archers().UpgradeClick();
  Castle().UpgradeUntilNoCoin();
  EXPECT_FALSE(Heroes().LevelUp(Unit("h001t1c1"), 1));
  EXPECT_FALSE(Heroes().LevelUp(Unit("h004t1c1"), 0)) << "not owned";
  EXPECT_FALSE(DataUnitQuery::ResetPromote(Unit("h001t2c1"), Heroes()));

  EXPECT_EQ(ToJson(Document()), before);
  EXPECT_EQ(Wallet().Coin(), 1);
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
}

TEST_F(CastleRowsTest, AFamilyStandsOnceInItsRow) {
  Castle().JustLevelUp(19);
  Place("h001t2c1", 1);
  EXPECT_EQ(LineUpOf(Heroes()), (LineUp{{1, "h001t2c1"}, {2, "h003t1c1"}}));
  EXPECT_EQ(Record("h001t1c1")->slot, kNotPlaced);
  EXPECT_EQ(Record("h002t1c1")->slot, kNotPlaced);
  EXPECT_EQ(PlayerSide().unitHero.size(), 2u);

  Place("w001t1c1", 0);
  Place("w001t1c1", 1);
  EXPECT_EQ(LineUpOf(Towers()), (LineUp{{1, "w001t1c1"}}));
  Towers().RemoveUnitOnSlot(Unit("w001t1c1"));
  EXPECT_TRUE(PlayerSide().unitTower.empty());
  EXPECT_EQ(Towers().GetTotalPower(), 0);
}

TEST_F(CastleRowsTest, ALevelIsSharedByTheFamilyAndCappedLowerForSupporters) {
  Grant("h001t2c1");
  const int price = FormulaCurrency::PreCostUpgradeUnit(UnitType::Hero, 1, 70);
  Wallet().AddCoin(price, Gain::Gift);
  ASSERT_TRUE(Heroes().LevelUp(Unit("h001t2c1"), 70));
  EXPECT_EQ(Wallet().Coin(), 0);
  EXPECT_EQ(Record("h001t1c1")->sharedLevel, 71);
  EXPECT_EQ(Heroes().slots[0]->Level(), 71);
  EXPECT_TRUE(Heroes().IsSomeUnitLevelMore(71));
  EXPECT_FALSE(Heroes().IsSomeUnitLevelMore(72));
  EXPECT_FALSE(Towers().IsSomeUnitLevelMore(1));
  RaiseTo(INT_MAX, "h001t2c1");
  EXPECT_EQ(Heroes().FamilyLevel(Unit("h001t2c1")), 9999);

  DataPlayerHero supporter;
  supporter.unitID = "h002t1c1";
  Heroes().JustLevelUp(supporter, 70);
  EXPECT_EQ(Heroes().slots[1]->Level(), 60);
}

TEST_F(CastleRowsTest, TheDoppelgangerNeverStandsOnTheSpecialPlace) {
  EXPECT_FALSE(Place("h043t1c1", 12));
  Heroes().ImportTeamFormat({{"h043t1c1", 12}});
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
}

TEST_F(CastleRowsTest, AFormationBringsEachFamilyOnceInItsPresentFormAndNobodyWhoIsNotOwned) {
  Grant("h001t2c1");
  const struct {
    std::vector<ContainerTeamFormat> lines;
    LineUp expected;
  } cases[] = {{{{"NULL", 0}, {"99", 1}, {"h001t1c1", 77}, {"h001t1c1", -1}}, {{2, "h003t1c1"}}},
               {{{"h004t1c1", 0}, {"w001t1c1", 1}, {"", 2}}, {}},
               {{{"h003t1c1", 0}, {"h001t1c1", 2}}, {{0, "h003t1c1"}, {1, "h002t1c1"}, {2, "h001t2c1"}}},
               {{{"h001t1c1", 1}}, {{1, "h001t2c1"}, {2, "h003t1c1"}}},
               {{{"h002t1c1", 0}, {"h002t1c1", 2}}, {{0, "h002t1c1"}}}};
  const std::vector<ContainerTeamFormat> start = Heroes().ExportTeamFormat();
  for (const auto& [lines, expected] : cases) {
    for (const auto& formation : {start, lines}) {
      Heroes().ImportTeamFormat(formation);
      UITeamFormat::Instance->Settle();
    }
    EXPECT_EQ(LineUpOf(Heroes()), expected);
    EXPECT_EQ(PlayerSide().unitHero.size(), expected.size());
  }
}

TEST_F(CastleRowsTest, AChampionStandsBesideItsOwnFamilyAndOutsideTheFormation) {
  auto& guild = Root().Add<GuildChampion>();
  ASSERT_TRUE(Heroes().EquipChampion({.ID = "h001t1c1", .sharedLevel = 40}, 12));
  EXPECT_EQ(Heroes().slots[12]->Level(), 40);
  EXPECT_EQ(Heroes().slots[0]->Level(), 1);
  EXPECT_EQ(Heroes().ExportTeamFormat().size(), 12u);
  EXPECT_EQ(guild.championContainersPlayerSave.size(), 1u);

  Heroes().ClearOnSlot(12);
  EXPECT_TRUE(guild.championContainersPlayerSave.empty());
  EXPECT_EQ(Record("h001t1c1")->slot, 0);
}

TEST_F(CastleRowsTest, AResetTakesPromotionsBackButNeverTheLastForm) {
  Wallet().AddCrystal(25, Gain::Gift);
  Grant("h004t2c1");
  EXPECT_FALSE(DataUnitQuery::ResetPromote(Unit("h004t2c1"), Heroes()));
  EXPECT_TRUE(Record("h004t2c1"));

  Place("h001t2c1", 0);
  Grant("h001t3c1");
  Castle().JustLevelUp(9);
  Grant("w001t1c1");
  Place("w001t2c1", 0);
  EXPECT_TRUE(DataUnitQuery::ResetPromote(Unit("h001t3c1"), Heroes()));
  EXPECT_TRUE(DataUnitQuery::ResetPromote(Unit("w001t2c1"), Towers()));
  EXPECT_EQ(Wallet().Crystal(), 5);
  // A load must not bring back what has only been forgotten in memory.
  for (const bool isLoaded : {false, true}) {
    if (isLoaded) LoadDocument(Document());
    EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
    EXPECT_EQ(LineUpOf(Towers()), (LineUp{{0, "w001t1c1"}}));
    EXPECT_FALSE(Record("h001t2c1") || Record("h001t3c1") || Record("w001t2c1"));
    EXPECT_FALSE(PlayerPromoteSave::Instance->LoadPromoteUnitSave("h001t1c1", UnitType::Hero));
  }
}

TEST_F(CastleRowsTest, ATowersPlaceSumsItsBonusesByStat) {
  UITowerSlot& slot = Towers().TowerSlot(0);
  for (const auto& bonus : {ContainerValueOperate(5, 10, ModifyStatsType::Damage),
                            {3, 0, ModifyStatsType::Damage},
                            {3, 0, ModifyStatsType::Damage},
                            {1, 1, ModifyStatsType::HP}}) {
    slot.AddBonusSlot(bonus);
  }
  slot.RemoveBonusSlot({3, 0, ModifyStatsType::Damage});
  EXPECT_EQ(slot.GetBonusSlotStats(ModifyStatsType::Damage), ContainerValueOperate(8, 10, ModifyStatsType::Damage));
}

TEST_F(CastleRowsTest, OnlyOpenPlacesTakeTapsAndOnlyWithNothingElseGoingOn) {
  const auto selects = [](int slot) {
    Heroes().selectedSlot = -1;
    if (Collider* hit = Collider::At(Heroes().slots[slot]->object().Position() + Vec2{0, 0.5f})) hit->onTap.Raise();
    const bool isSelected = Heroes().selectedSlot == slot;
    UIPanelController::Instance->CloseAllPanel();
    return isSelected;
  };
  EXPECT_TRUE(selects(1));
  EXPECT_EQ(Heroes().Selected(), &Unit("h002t1c1"));
  EXPECT_FALSE(selects(3));

  UITeamFormat::Instance->OpenPanel();
  EXPECT_FALSE(selects(1));

  T_WaveControl::instance->StartBattle();
  RunSeconds(1);
  EXPECT_FALSE(selects(1));
  EXPECT_FALSE(Heroes().castleSlotButtons[12]->plusSign->IsActive());
}

}  // namespace
