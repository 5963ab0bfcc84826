#include "town/markets/BlackMarketPanelControl.h"

#include "app/helpers/ExtensionTime.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "battle/phases/GameState.h"
#include "collections/details/ExhibitPage.h"
#include "definitions/buildings/MarketData.h"
#include "engine/ui/Text.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemNotice.h"
#include "town/items/screens/UIItemDetailPanel.h"
#include "town/markets/UIBlackMarketPanel.h"

namespace {

constexpr char kQuestion[] = " Purchase this item ? ";

UIBlackMarketPanel& Panel() { return *UIPanelController::Instance->blackMarketPanel; }

UIItemDetailPanel& Detail() { return *UIPanelController::Instance->uiItemDetailPanel; }

}  // namespace

void BlackMarketPanelControl::OnEquip() { stock.emplace(dynamic_cast<const DataBlackMarket&>(*data)); }

void BlackMarketPanelControl::OnUnEquip() {
  stock.reset();
  if (!Panel().IsActivePanel()) return;
  Detail().CloseIfOpen();
  Panel().ClosePanel();
}

void BlackMarketPanelControl::OpenPanel() {
  if (GameState::Is(StateGame::PreparePhase)) stock->RenewWhenDue();
  Panel().Show(*data);
  ResetItem();
}

void BlackMarketPanelControl::ListWares(ExhibitPage& page) const {
  page.AddNote("items/sword", "Equipment", "Weapons and accessories of any tier.");
  page.AddNote("items/il005", "Items", "Chests, and shards for the forge.");
}

void BlackMarketPanelControl::OnLateUpdate() {
  if (ExtensionTime::IsSkipFrame(5) || !stock || !Panel().IsActivePanel() || !GameState::Is(StateGame::PreparePhase)) return;
  stock->RenewWhenDue() ? ResetItem() : DisplayTimeLeft();
}

void BlackMarketPanelControl::DisplayTimeLeft() const {
  const auto [days, hours, minutes, seconds] = ExtensionTime::Split(stock->GetTimeToNext());
  Panel().resetTimeTMP->text = fmt::format("Reset in {:02}:{:02}:{:02}", hours, minutes, seconds);
}

void BlackMarketPanelControl::ResetItem() {
  Detail().CloseIfOpen();
  Panel().equipmentShelf.Clear();
  Panel().itemShelf.Clear();
  for (const DataTypeEquipment& piece : stock->Equipments) {
    const auto buy = [this, piece] {
      const bool hasRoom = !InventoryItemSystem::Instance->IsMaxInventory();
      ConfirmPanel(hasRoom ? std::string(kQuestion) : fmt::format("{}\n{}", kQuestion, kPieceBecomesChest),
                   [this, piece] { return stock->PurchaseEquipment(piece); });
    };
    Panel().equipmentShelf.Add(ItemLooks::Of(piece), piece.price, [piece, buy] { Detail().ShowDetailEquipmentBeforeBuy(piece, buy); });
  }
  for (const DataTypeItem& item : stock->Items) {
    const auto buy = [this, item] { ConfirmPanel(kQuestion, [this, item] { return stock->PurchaseItem(item); }); };
    Panel().itemShelf.Add(ItemLooks::Of(item), item.price, [item, buy] { Detail().ShowDetailItemNormalBeforeBuy(item, buy); });
  }
  DisplayTimeLeft();
}

void BlackMarketPanelControl::ConfirmPanel(std::string_view question, std::function<bool()> purchase) {
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, "Purchase ?", question, [this, purchase] {
    if (stock && purchase()) ResetItem();
  });
}
