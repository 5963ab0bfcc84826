#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"
#include "battle/units/CloneDataTownArcherUnit.h"
#include "battle/units/TownArcherSetSkin.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastleTest.h"
#include "collections/archers/TownArcherSkinController.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "engine/figures/SkeletonAnimation.h"
#include "support/Places.h"

namespace {

class LeadersAndArchersTest : public CastleTest {
 protected:
  // How many archers wear each skin on the screen.
  static std::map<std::string, int> Worn() {
    std::map<std::string, int> worn;
    for (const CloneDataTownArcherUnit* archer : Archers().townArcherList)
      ++worn[std::string(archer->object().GetInChildren<SkeletonAnimation>()->Skin())];
    return worn;
  }
};

TEST_F(LeadersAndArchersTest, TheFirstPostOpensWithItsLevelWhateverBuildingsHaveOpened) {
  Castle().JustLevelUp(28);
  EXPECT_EQ(Leaders().AddUnitSlot(SlotType::Extra), 1);
  EXPECT_EQ(Leaders().AddUnitSlot(SlotType::Extra), 2);
  EXPECT_EQ(Leaders().AddUnitSlot(SlotType::Extra), -1);
  EXPECT_FALSE(OpenPlace(Leaders(), SlotType::Normal, 0));
  Castle().JustLevelUp(1);
  EXPECT_TRUE(OpenPlace(Leaders(), SlotType::Normal, 0));

  const int power = BattleModeSetting::SumPlayerPower();
  Place("l001t1c1", 2);
  EXPECT_GT(BattleModeSetting::SumPlayerPower(), power);
  Leaders().ClearOnSlot(2);
  EXPECT_EQ(BattleModeSetting::SumPlayerPower(), power);
}

TEST_F(LeadersAndArchersTest, ALeaderWalksOutInEveryBattleAndIsBackAtItsPostAfterwards) {
  UINewUnlockPanel::Instance->isDisable = true;
  Castle().JustLevelUp(29);
  Place("l001t1c1", 0);
  LoadDocument(Document());
  const UIUnitSlot& post = *Leaders().slots[0];
  for (int battle = 0; battle < 2; ++battle) {
    T_WaveControl::instance->StartBattle();
    RunSeconds(8);
    EXPECT_EQ(CollectDataAllUnit::Instance->GetLeader(UnitTag::Player).size(), 1u);
    EXPECT_GT(post.current->object().Position().x, post.object().Position().x);
    T_WaveControl::instance->ExitBattle();
    ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
    RunSeconds(2);
    EXPECT_EQ(post.current->object().Position(), post.object().Position());
  }
}

TEST_F(LeadersAndArchersTest, ANewSkinSpreadsAlongTheWallAtOneArcherALevel) {
  const std::pair<int, std::map<std::string, int>> cases[] = {
      {20, {{"lv 01", 20}}},  {22, {{"lv 01", 18}, {"lv 02", 2}}}, {40, {{"lv 02", 20}}}, {81, {{"lv 04", 19}, {"lv 05", 1}}},
      {201, {{"lv 10", 20}}},
  };
  const FB_SaveData start = Document();
  for (const auto& [level, worn] : cases) {
    Archers().JustLevelUp(level - Archers().Level());
    EXPECT_EQ(Worn(), worn) << level;
  }
  FB_SaveData older = start;
  older.ArcherLevel = 21;
  LoadDocument(older);
  EXPECT_EQ(Worn(), (std::map<std::string, int>{{"lv 01", 19}, {"lv 02", 1}}));
  EXPECT_EQ(Archers().GetCurrentSkin(), "lv 01");
  EXPECT_EQ(Archers().skinController->GetNormalSkin(), "lv 02");
}

TEST_F(LeadersAndArchersTest, AnArcherGoesIntoBattleInTheSkinThatItWasGiven) {
  for (const SkinTownArcher& skin : Archers().skinController->GetDataSkins()) {
    Archers().townArcherList[0]->TownArcherSetSkin()->ChangeSkinTo(skin.skinSkeletonCall);
    EXPECT_TRUE(Worn().contains(skin.skinSkeletonCall));
  }
  T_WaveControl::instance->StartBattle();
  RunSeconds(1);
  EXPECT_TRUE(Worn().contains("royal"));
}

}  // namespace
