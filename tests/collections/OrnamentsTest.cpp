#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/CloneBase.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/CastleTest.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/flags/UIFlagSkillIcon.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/play/Play.h"
#include "engine/ui/Text.h"
#include "skills/casting/ISkillControl.h"

namespace {

class OrnamentsTest : public CastleTest {
 protected:
  void SetUp() override {
    CastleTest::SetUp();
    UINewUnlockPanel::Instance->isDisable = true;
    Castle().JustLevelUp(79);
  }

  static BannerCollectorControl& Banners() { return *BannerCollectorControl::Instance; }
  static FlagCollectorControl& Flags() { return *FlagCollectorControl::Instance; }

  static void Hang(OrnamentCollector& row, const std::string& id, int slot) {
    MyPurchasedController::Instance->PurchasedBuilding(id, 0, row.Kind(), CostType::Coin);
    ASSERT_TRUE(row.Equip(*row.Find(id), slot));
  }
  static LineUp Hanging(const OrnamentCollector& row) {
    LineUp ids;
    for (const UIOrnamentSlot* slot : row.slots) {
      if (slot->IsUse()) ids[slot->sort] = slot->data->unitID;
    }
    return ids;
  }
  static float HeroDamageInBattle() {
    T_WaveControl::instance->StartBattle();
    RunSeconds(0.5f);
    const float damage = Heroes().slots[0]->current->StatsUnitController()->GetStatOnBattle(ModifyStatsType::Damage);
    EndBattle();
    return damage;
  }
  static void EndBattle() {
    T_WaveControl::instance->ExitBattle();
    ASSERT_TRUE(RunUntil([] { return GameState::Is(StateGame::PreparePhase); }));
  }
};

TEST_F(OrnamentsTest, ABannerCountsOnceForAsLongAsItHangs) {
  const float plain = HeroDamageInBattle();
  Hang(Banners(), "b001", 0);
  EXPECT_FLOAT_EQ(HeroDamageInBattle(), plain * 1.1f);

  Hang(Banners(), "b001", 2);
  LoadDocument(Document());
  EXPECT_EQ(Hanging(Banners()), (LineUp{{2, "b001"}}));
  EXPECT_FLOAT_EQ(HeroDamageInBattle(), plain * 1.1f);

  Hang(Banners(), "b003", 2);
  EXPECT_FLOAT_EQ(HeroDamageInBattle(), plain * 1.15f);
  Banners().ClearOnSlot(2);
  EXPECT_FLOAT_EQ(HeroDamageInBattle(), plain);
}

TEST_F(OrnamentsTest, AFormationHangsEachBannerOnceAndLeavesTheTownsRecordsAlone) {
  const size_t buildings = Document().TownBuildingContainers.size();
  Hang(Banners(), "b002", 1);
  Banners().ImportTeamFormat({{"b001", 0}, {"b099", 1}, {"b001", 2}});
  UITeamFormat::Instance->Settle();
  EXPECT_EQ(Hanging(Banners()), (LineUp{{0, "b001"}}));
  EXPECT_EQ(PlayerContainer::Instance->LoadBuildingPlayerContainer("b002", BuildingType::Banner)->slot, kNotPlaced);
  EXPECT_EQ(Document().TownBuildingContainers.size(), buildings);
}

TEST_F(OrnamentsTest, TheQuestionStaysWhileThePriceCannotBePaidAndNothingIsBoughtTwice) {
  Wallet().AddCoin(149'999, Gain::Gift);
  ASSERT_EQ(Play().Run("tap \"flag slot 0\"\nwait 0.3\ntap Buy\ntap Yes\nwait for \"Coin not enough*\"\nexpect Yes"), std::nullopt);
  EXPECT_TRUE(Document().FlagContainers.empty());

  Wallet().AddCoin(150'001, Gain::Gift);
  ASSERT_EQ(Play().Run("tap Yes\nexpect Remove"), std::nullopt);
  EXPECT_EQ(Hanging(Flags()), (LineUp{{0, "f001"}}));
  EXPECT_FALSE(Flags().Purchase(*Flags().Find("f001"), 0));
  EXPECT_EQ(Wallet().Coin(), 150'000);
}

TEST_F(OrnamentsTest, APriceThatIsNotMarkedAsRoundedIsTenfoldForABannerOnly) {
  DataPlayerPermanentBuff thing;
  thing.cost = {CostType::Coin, 50, false};
  EXPECT_EQ(Banners().PriceOf(thing).cost, 500);
  EXPECT_EQ(Flags().PriceOf(thing).cost, 50);
}

TEST_F(OrnamentsTest, TheFlagsPriceDoublesWithEveryUseUntilTheNextBattle) {
  Hang(Flags(), "f001", 0);
  UIFlagSkillIcon& icon = *Flags().uiFlagSkillIcon;
  EXPECT_FALSE(icon.myPanel->IsActive());
  const auto paid = [&](float mana) {
    ManaPlayer::Instance->currentMana = mana;
    icon.UseSkill();
    return mana - ManaPlayer::Instance->currentMana;
  };
  const auto coolDown = [] { Flags().slots[0]->current->Get<ISkillControl>()->TryGetActiveSkill()->SetCooldownTimeLeft(0); };

  T_WaveControl::instance->StartBattle();
  RunSeconds(0.5f);
  EXPECT_EQ(paid(1000), 300);
  EXPECT_EQ(paid(1000), 0) << "it is cooling down";
  coolDown();
  EXPECT_EQ(paid(599), 0);
  EXPECT_EQ(paid(1000), 600);
  EXPECT_EQ(icon.cost->text, "1200");

  GameState::Instance->WhenWaveClear();
  EXPECT_FALSE(icon.myPanel->IsActive());
  EndBattle();
  T_WaveControl::instance->StartBattle();
  RunSeconds(0.5f);
  EXPECT_EQ(paid(1000), 300);

  LoadDocument(Document());
  icon.UseSkill();
  RunSeconds(0.1f);
  EXPECT_FALSE(icon.myPanel->IsActive());
}

}  // namespace
