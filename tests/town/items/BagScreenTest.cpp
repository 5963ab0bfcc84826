#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "definitions/stores/ReadItemData.h"
#include "town/items/ItemTest.h"
#include "town/items/screens/InventoryPanelControl.h"
#include "town/items/screens/UIItemDetailPanel.h"
#include "town/items/screens/UISellItemAmount.h"

namespace {

class BagScreenTest : public ItemTest {
 protected:
  static InventoryPanelControl& Control() { return *InventoryPanelControl::Instance; }
};

TEST_F(BagScreenTest, APieceThatALoadTakesAwayLeavesItsPageAndCannotBeSold) {
  Save();
  const int64_t coins = Wallet().Coin();
  GivePiece(5, ItemTier::A);
  Control().OpenInventory();
  ASSERT_TRUE(Control().detailPanel->OwnedPage());
  Control().SellItemCheckAmount();
  SaveDataManager::Instance->LoadOnCloudStorage();
  RunSeconds(2);
  EXPECT_FALSE(Control().detailPanel->OwnedPage());

  UIPanelController::Instance->confirmPanel->yesButton->InvokeBTN();
  EXPECT_EQ(Wallet().Coin(), coins);
}

TEST_F(BagScreenTest, RoomInTheBagLimitsChestsButNotSales) {
  const DataTypeItem chest = *ReadItemData::Instance().GetLootBox(ItemTier::D);
  UISellItemAmount& picker = *Control().amountPanel;
  std::vector<int> chosen;
  const auto note = [&](int amount) { chosen.push_back(amount); };
  Give(chest.itemID, 500);
  FillBag(250);

  picker.OpenConsumeAmount(chest, note);
  picker.Confirm();
  picker.OpenSellAmount(chest, note);
  picker.Confirm();
  picker.OpenSellAmount(chest, note);
  picker.slider->SetValue(0);
  picker.Confirm();
  EXPECT_THAT(chosen, testing::ElementsAre(250, 500, 1));
}

}  // namespace
