/*
 * Tests the buildings of the town in the whole running game: which places and buildings are open,
 * what levels cost and bring, and what survives a save, a restart or the loading of another
 * document. Most tests load a veteran's document, put buildings on slots with Build() and compare
 * the result as a line-up, which maps slots to ids. Restarting checks what was really stored,
 * while LoadDocument() checks that a running game lets go of its old state.
 */
#include "app/panels/UIPanelController.h"
#include "app/widgets/UICardMenuGrid.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/camera/EnvironmentController.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/details/ExhibitPage.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "engine/data/Json.h"
#include "engine/play/Play.h"
#include "live/Uninvited.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/UICurrency.h"
#include "support/Places.h"
#include "town/TownTest.h"
#include "town/archers/ArcherLabPanelControl.h"
#include "town/archers/ArcherShopPanelControl.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/buffs/UIShoowBuffBuilding.h"
#include "town/buildings/BuildingSkeletonController.h"
#include "town/buildings/GlobalPowerBuilding.h"

namespace {

using testing::ElementsAre;

constexpr auto kPower = "GP001", kStony = "B003", kRace = "B002", kCentury = "B004a";

class BuildingsTest : public TownTest {
 protected:
  // Empty slots are left out of the map, so comparing it with an expected line-up also proves that
  // nothing else stands.
  static LineUp Standing() {
    LineUp standing;
    for (int slot = 0; slot < std::ssize(Town().castleSlotButtons); ++slot)
      if (const BuildingData* building = Town().BuildingOn(slot)) standing[slot] = building->uniqueID();
    return standing;
  }
  // Also moves a building that already stands elsewhere. A refusal is noted as a failure but does
  // not stop the test, since ASSERT cannot be used in a function that returns a value.
  template <class Kind = BuffBuilding>
  static Kind& Build(std::string_view id, int slot) {
    EXPECT_TRUE(Town().AddBuildingToSlot(Building(id), slot));
    return Building<Kind>(id);
  }
  static void RaiseToCap(BuffBuilding& building) {
    // The condition itself buys the levels, until one is refused.
    while (building.RandomLevelUp()) {
    }
  }
  static void CloseNews() { UINewUnlockPanel::Instance->ClosePanel(); }
};

TEST_F(BuildingsTest, ANewPlayerHasTheGlobalPowerAndTheCastleOpensPlacesAndBuildings) {
  EXPECT_EQ(Standing(), (LineUp{{0, kPower}}));
  EXPECT_THAT(PlayerContainer::Instance->townBuildingContainer, ElementsAre(PlayerBuildingContainer{kPower, 0}));
  // Nine levels bring the castle to 10, one short of the 11 that the notice below names for the
  // first room in town.
  Castle().JustLevelUp(9);
  EXPECT_FALSE(Town().AddBuildingToSlot(Building(kStony), 1)) << "the place is closed";
  // Test games start with this switched off, and here the notices are what is tested.
  Uninvited::areWelcome = true;
  EXPECT_EQ(Play().Run("wait for \"*Unlock Stony\"\nexpect \"*Room in town from castle level 11\"\ntap OK"), std::nullopt);

  Castle().JustLevelUp(1);
  EXPECT_EQ(Play().Run("wait for \"*Add 1 Building slot on town\"\nexpect no \"*Unlock Stony\"\ntap OK"), std::nullopt);
  EXPECT_EQ(Town().notificationPoint->Point(), 1);
  EXPECT_FALSE(Town().AddBuildingToSlot(Building(kRace), 1)) << "the building is locked";
  EXPECT_FALSE(Town().AddBuildingToSlot(Building(kStony), 0)) << "the place is taken";
  Build(kStony, 1);
  EXPECT_EQ(Town().notificationPoint->Point(), 0);

  Save();
  RestartGame();
  EXPECT_EQ(Standing(), (LineUp{{0, kPower}, {1, kStony}}));
  // No panel is open, so the news of the unlocks is not told again after a restart.
  EXPECT_TRUE(UIPanelController::Instance->IsZeroPanel());
}

TEST_F(BuildingsTest, EveryBuildingTellsWhatItOffersBeforeItFirstStands) {
  ExhibitPage& page = *UIPanelController::Instance->menuListPanel->exhibitPage;
  for (const BuildingData* building : Town().prefabBuildingList) {
    // The page is shared by all buildings, so what counts is that it grows and not how much it
    // holds.
    const size_t before = page.notes->Children().size();
    building->ListWares(page);
    EXPECT_GT(page.notes->Children().size(), before) << building->nameObject();
  }
}

TEST_F(BuildingsTest, RecordsThatCannotStandAreSkippedAndKept) {
  FB_SaveData document = Document();
  document.CastleLevel = 21;
  // Only kStony on 2 can stand, and kRace wants that same place. Five records are passed over but
  // four warnings are expected, so one of them is skipped without a word.
  document.TownBuildingContainers = {{"NULL", 0}, {"Moon Base", 1}, {kStony, 2}, {kRace, 2}, {kCentury, 3}, {kPower, -4}};
  // Drops the warnings from before, so that the count below covers the loading alone.
  TakeWarnings();
  LoadDocument(document);
  EXPECT_EQ(Standing(), (LineUp{{2, kStony}}));
  EXPECT_EQ(TakeWarnings().size(), 4u);
  EXPECT_EQ(ToJson(Document().TownBuildingContainers), ToJson(document.TownBuildingContainers));
}

TEST_F(BuildingsTest, ARollbackTakesTheTownBackAndLeavesTheDocumentAlone) {
  LoadVeteran();
  Build(kStony, 1).LevelUp("st_wall");
  const FB_SaveData earlier = Document();
  // Moves the building from 1 to 4 and gives it a second level, which frees place 1 for the next
  // one. The rollback has to undo the move, the level, the gold boost and the open panel.
  Build(kStony, 4).LevelUp("st_wall");
  Build(kCentury, 1).LevelUp("ce_gold");
  Building(kCentury).Enter();

  LoadDocument(earlier);
  EXPECT_EQ(Standing(), (LineUp{{0, kPower}, {1, kStony}}));
  EXPECT_EQ(ToJson(Document().TownBuildingContainers), ToJson(earlier.TownBuildingContainers));
  EXPECT_EQ(Wallet().goldBoost, 0);
  // The earlier document holds one level of st_wall, which gives these 2 %. A second level left
  // over would show as more.
  EXPECT_THAT(UIShoowBuffBuilding::WriteBuffBuildingShow(PermanentStatsCollect::Instance->GetAllPermanentBuffs()),
              ElementsAre("HP  :  2 % "));
  EXPECT_FALSE(UIPanelController::Instance->buffGridPanel->IsActivePanel());
}

TEST_F(BuildingsTest, PricesRiseWithEveryLevelOrEveryFifthAndARefusedPaymentBuysNothing) {
  LoadVeteran();
  // Buys the first offer again and again, and reads the price from what the wallet has lost, so it
  // is the real payment that is compared. The offer is fetched anew each time because its price
  // changes with the level.
  const auto prices = [](BuffBuilding& building, int levels) {
    std::vector<int> paid;
    for (int level = 0; level < levels; ++level) {
      const BuffOffer offer = building.Offers().front();
      const int64_t before = Wallet().GetCurrentCurrency(offer.price.costType);
      building.LevelUp(offer.id);
      paid.push_back(static_cast<int>(before - Wallet().GetCurrentCurrency(offer.price.costType)));
    }
    return paid;
  };
  EXPECT_THAT(prices(Build(kStony, 1), 3), ElementsAre(3000, 6000, 9000));
  // The n-th level costs n / 5 + 1, rounded down: the 4th costs 1, the 5th costs 2 and the 10th
  // costs 3.
  EXPECT_THAT(prices(Build(kCentury, 2), 10), ElementsAre(1, 1, 1, 1, 2, 2, 2, 2, 2, 3));

  // Leaves 2 points, while the 11th level would cost 3. The boost stays at the 10 from the ten
  // levels bought above.
  Wallet().PayCostCurrency(CostType::SkillPoint, Wallet().SkillPoint() - 2);
  EXPECT_FALSE(Building<BuffBuilding>(kCentury).LevelUp("ce_gold"));
  EXPECT_EQ(Wallet().goldBoost, 10);
  EXPECT_EQ(Wallet().SkillPoint(), 2);
}

TEST_F(BuildingsTest, TheDotForSkillPointsGoesOutWhenTheGlobalPowerIsFull) {
  LoadVeteran();
  auto& power = Building<GlobalPowerBuilding>(kPower);
  EXPECT_EQ(power.topBar->noticeSP_GlobalPower->Point(), 1000);
  RaiseToCap(power);
  EXPECT_FALSE(power.LevelUp("gp_hero"));
  // Filling the building takes 160 points and leaves 840, so the dot goes out because nothing is
  // left to buy, and not for want of points.
  EXPECT_EQ(Wallet().SkillPoint(), 1000 - 8 * 20);
  EXPECT_EQ(power.topBar->noticeSP_GlobalPower->Point(), 0);
}

TEST_F(BuildingsTest, APowerWithALockKeyIsSoldOnlyToWhoHasTheKey) {
  LoadVeteran();
  GlobalPowerBuff& group = *Assets::LoadAll<GlobalPowerBuff>("_DataScriptable/GlobalPower").front();
  // Set on the loaded definition itself, which the building reads, so it is cleared again at the
  // end of the test.
  group.lockKey = "K_H043";
  GlobalPowerBuilding::Instance->Enter();
  UIPanelController::Instance->buffGridPanel->cardList.front()->myBtn()->InvokeBTN();
  EXPECT_TRUE(UIPanelController::Instance->lockDetailPanel->IsActivePanel());
  EXPECT_FALSE(GlobalPowerBuilding::Instance->LevelUp(group.idBuffs));

  PlayerUnlockUnit::Instance->UnlockUnit(group.lockKey);
  EXPECT_TRUE(GlobalPowerBuilding::Instance->LevelUp(group.idBuffs));
  group.lockKey.clear();
}

TEST_F(BuildingsTest, AFullBuildingOpensAnExtraPlaceForAsLongAsItStands) {
  LoadVeteran();
  for (const auto& [id, unit] : {std::pair{kStony, "l001t1c1"}, {kRace, "w001t1c1"}}) {
    EXPECT_FALSE(OpenPlace(RowOf(unit), SlotType::Extra, 0));
    RaiseToCap(Build(id, 1));
    const std::optional<int> extra = OpenPlace(RowOf(unit), SlotType::Extra, 0);
    ASSERT_TRUE(extra && Place(unit, *extra));
    // The unit can return to the extra place only if the building has opened it by then. This is
    // tried both by a restart and by loading the document into the running game.
    Save();
    RestartGame();
    LoadDocument(Document());
    EXPECT_EQ(LineUpOf(RowOf(unit)), (LineUp{{*extra, unit}}));
    EXPECT_FALSE(OpenPlace(RowOf(unit), SlotType::Extra, 1));

    Building(id).UnEquipBuilding();
    EXPECT_FALSE(OpenPlace(RowOf(unit), SlotType::Extra, 0));
    // If the extra place has index 5, the unit is expected on 4.
    EXPECT_EQ(LineUpOf(RowOf(unit)), (LineUp{{*extra - 1, unit}})) << "on the nearest free place";
    // The levels are kept while the building is away, so the extra place opens again without
    // raising it. The second round uses slot 3 because kStony from the first still stands on 2.
    Build(id, id == kStony ? 2 : 3);
    EXPECT_EQ(OpenPlace(RowOf(unit), SlotType::Extra, 0), extra);
  }
}

TEST_F(BuildingsTest, HousesAreOutOfSightInABattleAndBehindTheWorldMap) {
  // The same object is watched throughout, so it has to be hidden and shown again, not destroyed
  // and rebuilt.
  const Object& house = Building(kPower).buildingSkeletonController->object();
  T_WaveControl::instance->StartBattle();
  RunSeconds(2);
  EXPECT_FALSE(house.IsActiveInHierarchy());
  // Only the sight of the house goes; for the town the building still stands.
  EXPECT_TRUE(Town().IsFindGlobalPower());
  T_WaveControl::instance->ExitBattle();
  EXPECT_TRUE(RunUntil([&] { return house.IsActiveInHierarchy(); }));

  // Closing comes second, so it also shows that the house returns after the map.
  for (const bool isOpen : {true, false}) {
    EnvironmentController::Instance->WorldMapOpening(isOpen);
    EXPECT_EQ(house.IsActiveInHierarchy(), !isOpen);
  }
}

TEST_F(BuildingsTest, OnlyABoughtArrowIsShotAndItStaysBoughtWithoutTheLab) {
  LoadVeteran();
  CloseNews();
  auto& lab = Build<ArcherLabPanelControl>("Archer Lab", 1);
  const ArrowData& power = *lab.arrowDataList.front();
  lab.Enter();
  EXPECT_EQ(Play().Run("tap \"Frost Arrow card\"\nkey back"), std::nullopt);
  // The arrow is not bought yet, so choosing it must have no effect, even after a battle.
  lab.EquipArrow(power);
  ShortBattle();
  EXPECT_EQ(Archers().modArrow, TownArcherModArrow::None);

  EXPECT_TRUE(lab.Purchase(power));
  EXPECT_FALSE(lab.Purchase(power));
  lab.EquipArrow(power);
  // Putting the lab on another place leaves the archers without a special arrow, but the purchase
  // stays in the document.
  Build<ArcherLabPanelControl>("Archer Lab", 2);
  EXPECT_EQ(Archers().modArrow, TownArcherModArrow::None);
  EXPECT_THAT(Document().ArcherLab.UnlockArrows, ElementsAre("Power Arrow"));
}

TEST_F(BuildingsTest, ASkinOutlastsNewLevelsAndIsNotWornByAnotherPlayer) {
  LoadVeteran();
  auto& shop = Build<ArcherShopPanelControl>("Archer Shop", 1);
  // Taken before any skin is bought, so it can later stand for a player who owns the shop but no
  // skin.
  const FB_SaveData otherPlayer = Document();
  for (const int index : {0, 1}) {
    const SkinTownArcher& skin = Archers().skinController->GetDataSkins()[index];
    shop.BuySkin(skin);
    shop.ChangeSkin(skin.skinName);
  }
  // The skin worn first stays in the list as not placed, and only the one chosen last has a slot.
  EXPECT_EQ(PlayerContainer::Instance->LoadPlayerContainer("ranger", UnitType::TownArcher)->slot, kNotPlaced);
  EXPECT_EQ(PlayerContainer::Instance->LoadPlayerContainer("frost", UnitType::TownArcher)->slot, 1);
  Archers().JustLevelUp(30);
  EXPECT_EQ(Archers().GetCurrentSkin(), "frost");

  FB_SaveData fromAnotherDevice = Document();
  fromAnotherDevice.ArcherShop = "ranger";
  LoadDocument(fromAnotherDevice);
  EXPECT_EQ(Archers().GetCurrentSkin(), "ranger");
  // The skin of the player before must not linger: this document names none, so the archers go
  // back to their first look.
  LoadDocument(otherPlayer);
  EXPECT_EQ(Archers().GetCurrentSkin(), "lv 01");
}

TEST_F(BuildingsTest, ARemovedBuildingStaysAwayAndWhoeverLostAPlaceStaysWhereHeMoved) {
  LoadVeteran();
  RaiseToCap(Build(kStony, 1));
  ASSERT_TRUE(Place("l001t1c1", OpenPlace(Leaders(), SlotType::Extra, 0).value()));
  Save();
  Building(kStony).UnEquipBuilding();
  // The leader has lost the extra place and was moved. Where he landed is remembered, to be
  // compared after the restart.
  const LineUp moved = LineUpOf(Leaders());
  EXPECT_EQ(moved.size(), 1);
  // Nothing is saved by hand after the removal, so the game has this time to store it by itself
  // before it is killed.
  RunSeconds(1.2f);
  RestartGame();
  EXPECT_FALSE(Building(kStony).IsActive());
  EXPECT_EQ(LineUpOf(Leaders()), moved);
}

}  // namespace
