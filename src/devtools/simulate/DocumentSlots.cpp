#include "devtools/simulate/DocumentSlots.h"

#include "battle/phases/GameState.h"
#include "engine/data/SaveFile.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr char kKey[] = "Document";

bool Refuse(const std::string& reason) {
  Log::Error("{}", reason);
  return false;
}

bool IsAtRest() {
  return (GameState::Is(StateGame::PreparePhase) && SaveDataController::IsRebuilt()) || Refuse("Save slots work between battles");
}

}  // namespace

// The line-up, the wallet and the play time reach the document only when it is saved.
FB_SaveData DocumentSlots::RunningDocument() {
  SaveDataManager::Instance->SaveOnLocalStorage();
  CurrencyStorages::Instance->SaveAllCurrency();
  SaveDataController::PreQuitApp();
  return *SaveDataController::TemporarySave();
}

bool DocumentSlots::Store(const std::string& file) {
  return IsAtRest() && (SaveFile::Open(file).Set(kKey, EncodeSave(RunningDocument())) || Refuse(file + " cannot be written"));
}

bool DocumentSlots::Restore(const std::string& file, const std::function<void(FB_SaveData&, FB_SaveData)>& merge) {
  if (!IsAtRest()) return false;
  if (!SaveFile::Open(file).Has(kKey)) return Refuse("Nothing is saved in " + file);
  FB_SaveData document = RunningDocument();
  if (!Guard("a save slot", nullptr, [&] { merge(document, DecodeSave(SaveFile::Open(file).Values().at(kKey))); })) return false;
  SaveDataController::SetTemporarySave(std::move(document));
  SaveDataManager::Instance->SaveSoon();
  return true;
}
