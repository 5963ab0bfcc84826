#include "devtools/cloud/StorageTrials.h"

#include "engine/core/Log.h"
#include "engine/data/SaveFile.h"
#include "player/document/SaveDataMerge.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr char kDocumentFile[] = "FB-ES_Test";
constexpr char kValuesFile[] = "SaveFile_Test";

}  // namespace

void J_TestFBToES::SaveToES() const {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (save && SaveFile::Open(kDocumentFile).Set(kDocumentFile, EncodeSave(*save))) Log::Info("SaveToES Complete");
}

void SaveFile_Test::Save() const {
  SaveFile& file = SaveFile::Open(kValuesFile);
  file.Set("saveNumber", saveNumber);
  file.Set("saveString", saveString);
}

void SaveFile_Test::Load() {
  const SaveFile& file = SaveFile::Open(kValuesFile);
  saveNumber = file.Get("saveNumber", 5);
  saveString = file.Get<std::string>("saveString", "null");
  Log::Info("saveNumber {}, saveString {}", saveNumber, saveString);
}
