#include "definitions/items/ItemPack.h"

#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/stores/ReadItemData.h"
#include "player/saving/SaveDataController.h"

std::string ItemPack::IdItem() const { return IsUnit() ? idItemCustom : std::string(ReadItemData::GetIdItemByEnumShortcut(itemShortcut)); }

ItemContainer ItemPack::GetItem() const {
  const bool isWave = itemShortcut == ItemShortcut::CoinWave;
  return {.itemID = IdItem(), .amount = isWave ? FormulaCurrency::GetPoolCoinInWave(amount < 0 ? SavedWave() : amount) : amount};
}

int ItemPack::SavedWave() {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  return document ? std::max(document->Wave, 1) : 1;
}
