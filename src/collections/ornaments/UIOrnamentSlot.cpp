#include "collections/ornaments/UIOrnamentSlot.h"

#include "app/helpers/IfPresent.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "definitions/buildings/DataPurchasable.h"

void UIOrnamentSlot::InitUnitSlot(const DataPurchasable& definition, Object& body) {
  data = &definition;
  current = &body;
  body.name = definition.unitName;
  body.Get<Ornament>()->Hang(definition, drawOrder);
  button->SetOccupied(true);
}

void UIOrnamentSlot::RemoveOldUnit() {
  if (!IsUse()) return;
  IfPresent(&MenuUnitPopupPanel::OverwriteCardList, std::exchange(data, nullptr)->unitID, false);
  Object& body = *std::exchange(current, nullptr);
  body.Get<Ornament>()->TakeDown();
  body.SetActive(false);
  body.Destroy();
  button->SetOccupied(false);
}
