#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/units/DataUnitTier.h"
#include "support/LateGame.h"
#include "town/equipment/EquipmentManager.h"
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

TEST_F(BagScreenTest, APlaceIsOfferedTheBestSparePieceFirst) {
  PlayOrThrow("pieces 60\ntap \"hero slot 0\"\nwait 0.5\ntap \"Weapon slot/Empty\"\ntap Equip\nwait 0.5");
  const DataUnitTier& hazel = *DataUnitQuery::FindUnit("h001t1c1", UnitType::Hero);
  const std::optional<DataTypeEquipment> bow = EquipmentUtility::LoadEquipment(EquipmentType::Weapon, hazel.unitID, UnitType::Hero);
  ASSERT_TRUE(bow);
  for (const ItemContainer& entry : Bag().Items()) {
    const DataTypeEquipment piece = Bag().GetEquipment(entry.itemID).value();
    if (piece.equipmentType == EquipmentType::Weapon && EquipmentUtility::Fits(hazel, piece)) {
      EXPECT_LE(piece.itemTier, bow->itemTier);
    }
  }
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
