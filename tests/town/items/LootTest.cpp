/*
 * Checks loot from two sources: drops rolled for killed units, and chests opened either directly
 * through ConsumeItemSystem or through the loot box panel. The panel works as game time passes, so
 * its tests start an opening with OpenChests, run time, and then look at what the bag still holds.
 */
#include <set>

#include "app/panels/UIPanelController.h"
#include "cloud/device/DeviceCloud.h"
#include "definitions/stores/ReadItemData.h"
#include "town/chests/ConsumeItemSystem.h"
#include "town/chests/UILootBoxPanel.h"
#include "town/items/ItemDrop.h"
#include "town/items/ItemTest.h"

namespace {

using enum ItemTier;

class LootTest : public ItemTest {
 protected:
  static UILootBoxPanel& Panel() { return *UIPanelController::Instance->lootBoxPanel; }
  // Starts the opening and returns; the chests are used up only while the test runs time. The two
  // counts are separate so that a test can ask for more chests than it owns.
  static void OpenChests(int owned, int amount) {
    Give("il001", owned);
    Panel().OpenPanel(*ReadItemData::Instance().GetLootBox(D), amount);
    Panel().CallOpenLootBox();
  }
  static bool CanClose() { return Panel().closeButton->object().IsActive(); }
};

TEST_F(LootTest, OnlyElitesAndBossesDrop) {
  const std::pair<UnitGenre, int> chances[] = {
      {UnitGenre::Boss, 610}, {UnitGenre::Elite, 410}, {UnitGenre::Normal, 0}, {UnitGenre::Leader, 0}, {UnitGenre::WorldBoss, 0}};
  for (const auto& [genre, inAThousand] : chances) {
    int drops = 0;
    for (int kill = 0; kill < 1000; ++kill) drops += ItemDrop::Instance->CheckCanDrop(genre);
    // Integer division makes the tolerance 76 for 610 and 51 for 410, but 0 for the last three
    // genres, where a single drop fails.
    EXPECT_NEAR(drops, inAThousand, inAThousand / 8) << EnumName(genre);
  }
}

TEST_F(LootTest, AChestHoldsThingsOfAboutItsTier) {
  const std::pair<const char*, std::set<ItemTier>> chests[] = {
      {"il001", {D, C}}, {"il003", {C, B, A}}, {"il006", {C, B, A}}, {"il005", {None, A, S}}};
  for (const auto& [id, expected] : chests) {
    Give(id, 80);
    EXPECT_EQ(Bag().SearchItemByID(id)->itemType, ItemType::Consumable) << id;
    // Comparing whole sets fails on a missing tier as well as on a stray one, so 80 chests have to
    // be enough for the rarest tier to turn up.
    std::set<ItemTier> tiers;
    while (const auto loot = ConsumeItemSystem::ConsumeItem(*ReadItemData::Instance().GetDataItem(id))) tiers.insert(loot->ItemTier);
    EXPECT_EQ(tiers, expected) << id;
    EXPECT_EQ(Held(id), 0);
  }
}

TEST_F(LootTest, AChestCanBeLimitedToOneKind) {
  for (const ItemType kind : {ItemType::Equipment, ItemType::Material})
    for (int draw = 0; draw < 10; ++draw) EXPECT_EQ(ReadItemData::GetItemType(ConsumeItemSystem::OpenLootBox(D, S, {kind})->itemID), kind);
}

TEST_F(LootTest, LeavingHalfWayKeepsTheLootAndTheClosedChests) {
  OpenChests(10, 10);
  ASSERT_TRUE(RunUntil([] { return Held("il001") == 7; }));
  Panel().ClosePanel();
  const std::vector<ItemContainer> kept = Bag().Items();
  // Gives an opening still under way the time to change the bag, if leaving did not stop it.
  RunSeconds(3);
  RestartGame();
  EXPECT_EQ(Bag().Items(), kept);
}

TEST_F(LootTest, OpeningStopsWhenTheChestsRunOut) {
  OpenChests(2, 5);
  EXPECT_TRUE(RunUntil(CanClose));
  EXPECT_EQ(Panel().progressText->text, "2 / 5");
}

TEST_F(LootTest, WithoutAnAnswerTheChestStaysShutAndCanBeTriedAgain) {
  cloud::Device().client.faults.delayNext = 60 * 12;
  OpenChests(1, 1);
  RunSeconds(9);
  EXPECT_FALSE(CanClose());
  RunSeconds(9);
  EXPECT_TRUE(CanClose());
  EXPECT_EQ(Held("il001"), 1);

  // No new chest is given, so this succeeds only if the unanswered one was kept.
  Panel().CallOpenLootBox();
  EXPECT_TRUE(RunUntil([] { return Held("il001") == 0; }));
}

}  // namespace
