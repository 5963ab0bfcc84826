// What the whole game lets a player do while the connection is away, and while it is built anew afterwards.

#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "cloud/local/LocalCloud.h"
#include "engine/core/Scenes.h"
#include "engine/play/Play.h"
#include "player/saving/UICheckInternetConnect.h"
#include "town/forge/CraftItemBase.h"
#include "town/items/ItemTest.h"
#include "town/miner/MinerControl.h"

namespace {

class ConnectionTest : public ItemTest {
 protected:
  static void SetConnected(bool isConnected) { cloud::Local().client.faults.offline = !isConnected; }
  static bool IsCovered() { return Scenes::Find<UICheckInternetConnect>()->myPanel->IsActive(); }
};

TEST_F(ConnectionTest, WhatIsBoughtAsSoonAsThePopupGoesIsThere) {
  Wallet().AddCoin(60'000, true);
  Save();
  SetConnected(false);
  ASSERT_TRUE(RunUntil(IsCovered));
  SetConnected(true);
  ASSERT_TRUE(RunUntil([] { return !IsCovered(); }));
  EquipmentCraft().CraftItem(ItemTier::D);
  RunSeconds(2);
  EXPECT_EQ(Bag().ContEquipments(), 1);
  EXPECT_EQ(Wallet().Coin(), 5'000);
}

TEST_F(ConnectionTest, ThePopupLiesOverEveryQuestion) {
  UIPanelController::Instance->confirmPanel->SetConfirmPanel("Confirm Purchase", "For 100 coins?");
  SetConnected(false);
  ASSERT_TRUE(RunUntil(IsCovered));
  RunSeconds(0.5f);
  EXPECT_NE(Play().Run("tap OK within 1"), std::nullopt);
}

TEST_F(ConnectionTest, APurchaseInAShortGapStays) {
  Wallet().AddCoin(30'000, true);
  Wallet().AddMinerTicket(6);
  Save();
  const int document = SaveDataController::DocumentNumber();
  SetConnected(false);
  EXPECT_TRUE(MinerControl::Instance->Buy());
  RunSeconds(0.3f);
  SetConnected(true);
  RunSeconds(5);
  EXPECT_EQ(SaveDataController::DocumentNumber(), document) << "rolled back";
  RestartGame();
  EXPECT_EQ(MinerControl::Instance->Level(), 1);
}

}  // namespace
