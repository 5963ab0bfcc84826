#include "collections/ornaments/OrnamentDetailPanel.h"

#include "app/helpers/IfPresent.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/ExhibitPage.h"
#include "collections/details/UIOfferButton.h"
#include "collections/details/UnitStage.h"
#include "collections/ornaments/OrnamentCollector.h"

void OrnamentDetailPanel::DisplayDetail(const DataPurchasable& data) {
  const OrnamentCollector& row = *collectorControl;
  view->Show(*row.ExhibitOf(data.unitID));
  AddNotes(data);

  UIOfferButton& button = *view->equipBTN;
  if (!row.IsOwned(data)) {
    const Cost price = row.PriceOf(data);
    return button.Sell("Buy", Tone::Gold, {price.costType, price.cost, ExtensionDescription::GetUnitToken(price)},
                       [this, &data] { PrePurchased(data); });
  }
  if (row.CheckDeployed(data)) return button.Offer("Remove", Tone::Coral, "", [this, &data] { Remove(data); });
  const std::string note = row.IsSelectedSlotInUse() ? "in place of " + row.slots[row.selectedSlot]->data->unitName : "";
  button.Offer("Deploy", Tone::Gold, note, [this, &data] { Deploy(data); });
}

void OrnamentDetailPanel::PrePurchased(const DataPurchasable& data) {
  const Cost price = collectorControl->PriceOf(data);
  const std::string question =
      fmt::format("Do you want to purchase {} for {} {}?", EnumName(collectorControl->Kind()), price.cost, EnumName(price.costType));
  UIConfirmPanel& dialog = *UIPanelController::Instance->confirmPanel;
  const auto close = [&dialog] { dialog.ClosePanel(); };
  const auto buy = [this, &data, close] {
    // A document that was loaded meanwhile has closed the page.
    if (!view->object().IsActive()) return close();
    if (!collectorControl->Purchase(data, collectorControl->selectedSlot)) return;
    close();
    collectorControl->ShowLists();
    view->stage->Cheer();
    IfPresent(&SoundControl::PlayJingle, Sound("unlock"));
  };
  dialog.SetConfirmPanel("Confirm Purchase", question, buy, close);
}

void OrnamentDetailPanel::Deploy(const DataPurchasable& data) {
  if (!collectorControl->Equip(data, collectorControl->selectedSlot)) return;
  collectorControl->ShowLists();
  view->stage->Cheer();
  IfPresent(&SoundControl::PlayUISound, Sound("equip"));
}

void OrnamentDetailPanel::Remove(const DataPurchasable& data) {
  OrnamentCollector& row = *collectorControl;
  // Who came to fill an empty place still wants to.
  if (row.IsSelectedSlotInUse()) row.selectedSlot = row.PlaceOf(data.unitID);
  row.RemoveUnitOnSlot(data);
  row.ShowLists();
}
