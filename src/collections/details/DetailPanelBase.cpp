#include "collections/details/DetailPanelBase.h"

#include "app/debug/Tester.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/DetailUnitPanel.h"
#include "collections/details/UIOfferButton.h"
#include "collections/details/UnitStage.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/rows/TierUnitCollector.h"
#include "collections/upgrades/FastUpgrade.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataUnitTier.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"

void DetailPanelBase::DisplayDetail(const DataUnitTier& unit) {
  TierUnitCollector& row = *collectorControl;
  row.SelectedData(&unit);
  const bool isPurchased = unit.CurrentLevel() > 0;
  const int level = isPurchased ? row.LoadLevel() : FamilyLevel(unit);
  const UnitTier familyTier = row.CurrentForm(unit).unitTier;
  const bool isMax = row.GetLevelCap() != 0 && level >= row.GetLevelCap();
  const bool isRaisable = isPurchased && unit.unitTier == familyTier;

  view->Show(unit, RecordOf(unit), level, isRaisable && !isMax);
  if (!isRaisable || isMax) FastUpgrade::Instance->ClosePreUpgradePanel1();
  isRaisable ? SetLevelUpBTN(unit, level, isMax) : view->levelUpBTN->Hide();
  if (!isPurchased) return UnitUnlock(unit, level);
  unit.unitTier >= familyTier ? SetDeployBTN(unit) : view->equipBTN->Hide();
}

int DetailPanelBase::FamilyLevel(const DataUnitTier& unit) const {
  const PlayerUnitContainer* relative = PlayerContainer::Instance->FindSimilarPlayerContainer(unit.unitID, unit.GetUnitType());
  return relative ? relative->sharedLevel : 1;
}

void DetailPanelBase::UnitUnlock(const DataUnitTier& unit, int level) {
  UIOfferButton& button = *view->equipBTN;
  const int price = MyPurchasedController::UnitPricePurchase(unit);
  const auto ask = [this, &unit] { PrePurchased(unit); };
  if (unit.unitTier <= UnitTier::I)
    return button.Sell("Buy", Tone::Gold, {CostType::Coin, price, ExtensionDescription::GetUnitToken(CostType::Coin, price)}, ask);

  PlayerContainer& owned = *PlayerContainer::Instance;
  const bool isTesting = Tester::Instance && Tester::Instance->isPromoteDontUseLevel;
  const int needed = UnlockTiers()[unit.unitTier == UnitTier::II ? 0 : 1];
  if (!(owned.FindPreviousTier(unit) || isTesting) || owned.FindSameOrHigherTier(unit)) return button.Refuse("Promote", "Unlock Previous ");
  if (level < needed && !isTesting) return button.Refuse("Promote", fmt::format("Need level {} to unlock", needed));
  button.Sell("Promote", Tone::Violet, {CostType::Crystal, price, fmt::format("{} Crystal", price)}, ask);
}

void DetailPanelBase::SetLevelUpBTN(const DataUnitTier& unit, int level, bool isMax) {
  if (isMax) return view->levelUpBTN->Refuse("Upgrade", "Max");
  const auto levelUp = [this, &unit](int cost, int amount) { LevelUp(unit, cost, amount); };
  const int cost = FormulaCurrency::GetCostUpgradeUnit(unit.GetUnitType(), level);
  view->levelUpBTN->Sell("Upgrade", Tone::Green, {CostType::Coin, cost, ExtensionNumberFormat::FormatValue(cost)},
                         [=] { levelUp(cost, 1); });
  FastUpgrade::Instance->PreUpgradePanel1(unit.unitID, {unit.GetUnitType(), level, collectorControl->GetLevelCap()}, levelUp);
}

void DetailPanelBase::SetDeployBTN(const DataUnitTier& unit) {
  const TierUnitCollector& row = *collectorControl;
  // What stands there may be an earlier form, put there by an old formation.
  if (const UIUnitSlot* slot = row.CheckFamilyDeployed(unit))
    return view->equipBTN->Offer("Remove", Tone::Coral, "", [this, placed = slot->data] { Remove(*placed); });
  const std::string note = row.IsSelectedSlotInUse() ? "in place of " + row.slots[row.selectedSlot]->data->unitName : "";
  view->equipBTN->Offer("Deploy", Tone::Gold, note, [this] { Deploy(); });
}

void DetailPanelBase::PrePurchased(const DataUnitTier& unit) {
  const int price = MyPurchasedController::UnitPricePurchase(unit);
  const bool isFirst = unit.unitTier == UnitTier::I;
  const std::string question =
      fmt::format("Do you want to {} {} for {} {}?", isFirst ? "purchase" : "promote", Noun(), price, isFirst ? "coin" : "crystal");
  UIConfirmPanel& dialog = *UIPanelController::Instance->confirmPanel;
  const auto close = [&dialog] { dialog.ClosePanel(); };
  const auto buy = [this, &unit, price, close] {
    close();
    // A document that was loaded meanwhile has closed the page, and may own the unit already.
    if (view->object().IsActive()) Purchase(unit, price);
  };
  dialog.SetConfirmPanel(isFirst ? "Confirm Purchase" : "Confirm Promote", question, buy, close);
}

void DetailPanelBase::Purchase(const DataUnitTier& unit, int price) {
  TierUnitCollector& row = *collectorControl;
  const bool isHigherTier = row.CurrentForm(unit).unitTier < unit.unitTier && !row.CheckDeployed(unit);
  if (!MyPurchasedController::Instance->PurchasedUnit(unit, price)) return;
  row.SelectedData(&unit);
  if (isHigherTier) row.CloneEquipmentUnitFamily(unit);
  if (isHigherTier || !row.IsSelectedSlotInUse()) row.Equip();
  row.ShowLists();
  ReportPurchase(unit.unitTier != UnitTier::I);
  view->stage->Cheer();
  IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
}

void DetailPanelBase::LevelUp(const DataUnitTier& unit, int cost, int amount) {
  if (!collectorControl->LevelUp(cost, amount)) return;
  DisplayDetail(unit);
  FastUpgrade::Instance->Counting();
  IfPresent(&MenuUnitPopupPanel::UpdateListCardForLevelChange, unit);
  view->stage->ShowLevelsGained(amount);
  SoundControl::PlayUI(&UISound::enhanceSuccess);
}

void DetailPanelBase::Deploy() {
  if (!collectorControl->Equip()) return;
  collectorControl->RePanelAfterEquip();
  view->stage->Cheer();
  IfPresent(&SoundControl::PlayUISound, Sound("equip"));
}

void DetailPanelBase::Remove(const DataUnitTier& unit) {
  TierUnitCollector& row = *collectorControl;
  const DataUnitTier* shown = row.Selected();
  const int tapped = row.selectedSlot;
  const bool wasEmpty = !row.IsSelectedSlotInUse();
  row.RemoveUnitOnSlot(unit);
  // Who came to fill an empty place still wants to: this is how a unit moves.
  if (wasEmpty) row.selectedSlot = tapped;
  row.SelectedData(shown);
  row.RePanelAfterEquip();
}
