#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "collections/CastleTest.h"
#include "collections/details/UnitNumbers.h"
#include "collections/promotion/TierPromoteButton.h"
#include "player/units/PlayerPromoteSave.h"
#include "town/equipment/EquipmentGenerate.h"
#include "town/items/InventoryItemSystem.h"

namespace {

using PromotionTest = CastleTest;

TEST_F(PromotionTest, APromotionNeedsItsParentItsLevelAndItsPriceAndTakesItsFamilysPlace) {
  using enum PurchaseHindrance;
  const DataUnitTier &second = Unit("h001t2c1"), &third = Unit("h001t3c1");
  RaiseTo(29, "h001t1c1");
  const DataTypeEquipment bow = EquipmentGenerate::GetEquipmentByTier(11, 40, ItemTier::S);
  InventoryItemSystem::Instance->AddEquipment(bow);
  Record("h001t1c1")->weapon = {bow.itemID, true};
  const auto damageOf = [](const DataUnitTier& form) {
    return UnitNumbers::Of(form, form.GetRecord(), Heroes().FamilyLevel(form)).Damage();
  };
  EXPECT_EQ(Heroes().Hindrance(Unit("h001t1c1")), Owned);
  EXPECT_EQ(Heroes().Hindrance(Unit("h005t1c1")), Locked);
  EXPECT_EQ(Heroes().Hindrance(second), Level);
  EXPECT_EQ(Heroes().Hindrance(third), Previous);
  EXPECT_EQ(MarkOf(Heroes(), third), FormMark::Lock);

  RaiseTo(30, "h001t1c1");
  Wallet().AddCrystal(19, Gain::Gift);
  EXPECT_FALSE(Heroes().Purchase(second, 2));
  Wallet().AddCrystal(41, Gain::Gift);
  const float promised = damageOf(second);
  EXPECT_GT(promised, damageOf(Unit("h001t1c1")));
  ASSERT_TRUE(Heroes().Purchase(second, 2));
  EXPECT_EQ(damageOf(second), promised);
  EXPECT_FALSE(Heroes().Purchase(third, 2));
  EXPECT_EQ(Wallet().Crystal(), 40);
  EXPECT_EQ(LineUpOf(Heroes()), (LineUp{{0, "h001t2c1"}, {1, "h002t1c1"}, {2, "h003t1c1"}}));
  EXPECT_EQ(Record("h001t2c1")->weapon, Record("h001t1c1")->weapon);
  EXPECT_EQ(MarkOf(Heroes(), Unit("h001t1c1")), FormMark::Passed);
  EXPECT_EQ(MarkOf(Heroes(), second), FormMark::Current);
  EXPECT_EQ(MarkOf(Heroes(), third), FormMark::Unlock);
}

TEST_F(PromotionTest, AResetTakesNoCrystalsWhenThereIsNothingToTakeBackAndLeavesTheFirstFormStanding) {
  Wallet().AddCrystal(10, Gain::Gift);
  EXPECT_FALSE(DataUnitQuery::CheckResetPromote(Unit("h001t2c1")));
  EXPECT_FALSE(DataUnitQuery::ResetPromote(Unit("h001t2c1"), Heroes()));
  EXPECT_EQ(Wallet().Crystal(), 10);

  Grant("h001t2c1");
  EXPECT_TRUE(DataUnitQuery::ResetPromote(Unit("h001t1c1"), Heroes()));
  EXPECT_EQ(LineUpOf(Heroes()), kFirstHeroes);
}

TEST_F(PromotionTest, AHeroWhosePromotedRecordIsLostCanBePromotedAgain) {
  PlayerPromoteSave::Instance->AddPromoteData(Unit("h001t2c1"));
  EXPECT_EQ(&Heroes().CurrentForm(Unit("h001t2c1")), &Unit("h001t1c1"));
}

TEST_F(PromotionTest, TowersWhoseRecordsAreLostComeBackOntoTheirPlacesWithOneApology) {
  Castle().JustLevelUp(19);
  Grant("w001t1c1");
  RaiseTo(44, "w001t1c1");
  Place("w001t2c1", 0);
  Place("w002t3c1", 1);
  FB_SaveData document = Document();
  std::erase_if(document.TowerContainers, [](const FB_PlayerUnitContainer& tower) { return tower.ID != "w001t1c1"; });
  document.TowerPromotes.push_back({"w099", "w099t2c1", "Taken out by an update"});
  LoadDocument(document);

  UIConfirmPanel& notice = *UIPanelController::Instance->confirmPanel;
  EXPECT_TRUE(notice.IsActivePanel());
  EXPECT_EQ(LineUpOf(Towers()), (LineUp{{0, "w001t2c1"}, {1, "w002t3c1"}}));
  std::map<std::string, int> levels;
  for (const FB_PlayerUnitContainer& tower : Document().TowerContainers) levels[tower.ID] = tower.SharedLevel;
  EXPECT_EQ(levels, (decltype(levels){{"w001t1c1", 44}, {"w001t2c1", 30}, {"w002t1c1", 1}, {"w002t2c1", 30}, {"w002t3c1", 60}}));

  notice.ClosePanel();
  LoadDocument(Document());
  EXPECT_FALSE(notice.IsActivePanel());
}

TEST_F(PromotionTest, TheApologyOutlastsTheStartOfTheGame) {
  PlayerPromoteSave::Instance->AddPromoteData(Unit("w001t2c1"));
  Towers().SaveFormat();
  RunSeconds(3);
  RestartGame();
  RunSeconds(2);
  EXPECT_TRUE(Record("w001t2c1"));
  EXPECT_TRUE(UIPanelController::Instance->confirmPanel->IsActivePanel());
}

}  // namespace
