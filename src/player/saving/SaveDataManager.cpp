#include "player/saving/SaveDataManager.h"

#include "app/Upstairs.h"
#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelControllerBase.h"
#include "cloud/Cloud.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/ui/Text.h"
#include "player/document/SaveData.h"
#include "player/saving/CloudControl.h"
#include "player/saving/CloudUpdate.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SessionSystem.h"
#include "player/saving/UICheckInternetConnect.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr float kSecondsBeforeFocusSaves = 20;
constexpr float kSecondsUntilSoon = 1;
constexpr float kSecondsBetweenTries = 5;
constexpr float kRibbonSeconds = 3;
constexpr float kRibbonFadeSeconds = 0.2f;
constexpr char kUnsaved[] = "Cloud Save Incomplete";

bool HasDocumentInForce() { return CloudControl::Instance && CloudControl::Instance->permit.IsInForce(); }

// The dialog, while it asks whether to save again.
UIConfirmPanel* OpenQuestion() {
  UIConfirmPanel* dialog = UIPanelControllerBase::Current ? UIPanelControllerBase::Current->confirmPanel.Get() : nullptr;
  return dialog && dialog->IsActivePanel() && dialog->titleMPText->text == kUnsaved ? dialog : nullptr;
}

void ShowRibbon(std::string_view message) {
  if (!UINotificationManager::Instance) return;
  UINotificationManager::Instance->OpenNotification(NotificationPanel::Ribbon, message, kRibbonSeconds, kRibbonFadeSeconds);
}

}  // namespace

void SaveDataManager::OnCreate() {
  Instance = this;
  timeStamp_ = DateTime::UtcNow();
  Engine::Quitting.Add(this, &SaveDataManager::SaveBeforeQuitting);
}

bool SaveDataManager::IsTimeCloudSave() const { return DateTime::UtcNow() - timeStamp_ >= cloudSaveInterval; }

bool SaveDataManager::IsInternetLoseConnected() const { return isTestInternetConnected || !cloud::Get().connection.IsReachable(); }

bool SaveDataManager::Admits(bool isForce) {
  if (isDisableSaveCloud) return false;
  if (IsInternetLoseConnected()) {
    // The others are asked for again and again, and not worth a rollback in a gap that nobody would notice.
    if (isForce) ConnectionLose();
    return false;
  }
  return (isForce || IsTimeCloudSave()) && HasDocumentInForce();
}

void SaveDataManager::PreSaveOnCloudStorage(bool isForce, bool isAppQuit) {
  if (Admits(isForce)) CloudControl::Instance->SessionOnCloud(isAppQuit);
}

void SaveDataManager::SaveSoon() {
  if (!comingSave_) comingSave_ = StartRoutine(SaveAfterAMoment());
}

void SaveDataManager::SaveAtOnce() { IsInternetLoseConnected() ? SaveSoon() : PreSaveOnCloudStorage(true); }

// It sits out a gap in the connection: running into one would raise the popup, and with it the rollback of what was to be saved.
Routine SaveDataManager::SaveAfterAMoment() {
  co_await RealSeconds(kSecondsUntilSoon);
  while (IsInternetLoseConnected()) co_await RealSeconds(kSecondsUntilSoon);
  PreSaveOnCloudStorage(true);
}

void SaveDataManager::SessionCheckCallback(bool isAppQuit) {
  if (SessionSystem::Instance && SessionSystem::Instance->IsNewDevice()) return SessionSystem::NewDevice();
  SaveOnCloudStorage(true, isAppQuit);
}

void SaveDataManager::SaveOnCloudStorage(bool isForce, bool isAppQuit) {
  if (!Admits(isForce)) return;
  comingSave_.Stop();
  if (CurrencyStorages::Instance) CurrencyStorages::Instance->SaveAllCurrency();
  SaveDataController::TemporarySave()->Timestamp = DateTime::UtcNow();
  CloudUpdate& writer = *CloudControl::Instance->cloudUpdate;
  isAppQuit ? writer.UpdateAllFieldAppQuit() : writer.UpdateAllField();
}

void SaveDataManager::SaveOnLocalStorage() {
  Upstairs::SaveLineUp();
  JDebug::SetMessage("▼ SaveOnLocalStorage", JDebugManager::ShowsSaves(), JDebug::kYellow);
}

void SaveDataManager::LoadOnCloudStorage() {
  if (CloudControl::Instance) CloudControl::Instance->LoadAllDataFromCloud();
}

// On a phone, a game that has lost the focus may never run again.
void SaveDataManager::OnFocus(bool hasFocus) {
  if (hasFocus || Time::Now() <= kSecondsBeforeFocusSaves || !HasDocumentInForce()) return;
  SaveOnLocalStorage();
  SaveDataController::PreQuitApp();
  PreSaveOnCloudStorage(true, true);
}

void SaveDataManager::SaveBeforeQuitting() {
  bool isUnsaved = !isDisableSaveCloud && HasDocumentInForce();
  const Tracked listener;
  Saved.Add(&listener, [&isUnsaved] { isUnsaved = false; });
  if (isUnsaved && !IsInternetLoseConnected()) {
    SaveOnLocalStorage();
    SaveDataController::PreQuitApp();
    SaveOnCloudStorage(true, true);
  }
  cloud::Get().connection.WaitForAnswers();
  SaveDataController::ResetData();
  if (isUnsaved) SaveData::WasClosedUnsaved.Set(true);
}

void SaveDataManager::CallBackSaveOnCloudStorage() {
  JDebug::SetMessage("▲ SaveOnCloudStorage", JDebugManager::ShowsSaves(), JDebug::kCyan);
  UIConfirmPanel* question = OpenQuestion();
  if (question && CloudControl::Instance->cloudUpdate->LastFailure().empty()) question->ClosePanel();
}

void SaveDataManager::CallBackSaveOnCloudStorageFail(const std::string& reason) {
  JDebug::SetMessageColor("◭ SaveOnCloudStorage Fail", JDebug::kRed);
  const Ref<UIConfirmPanel> dialog = UIPanelControllerBase::Current ? UIPanelControllerBase::Current->confirmPanel : nullptr;
  if (!dialog || OpenQuestion()) return;
  const auto tryAgain = [dialog] {
    dialog->ClosePanel();
    if (Instance) Instance->PreSaveOnCloudStorage(true);
  };
  const auto giveUp = [dialog] {
    dialog->ClosePanel();
    Engine::Quit();
  };
  dialog->SetConfirmPanel(kUnsaved, "Are you try to save again ?\n\nNot saved: " + reason, tryAgain, giveUp);
  if (!savingAgain_) savingAgain_ = StartRoutine(SaveWhileAsking());
}

// The cause may go by itself, and then so does the question.
Routine SaveDataManager::SaveWhileAsking() {
  while (OpenQuestion()) {
    co_await RealSeconds(kSecondsBetweenTries);
    if (OpenQuestion()) PreSaveOnCloudStorage(true);
  }
}

void SaveDataManager::ConnectionLose() {
  ShowRibbon("You are offline ?");
  if (UIPanelControllerBase::Current) UIPanelControllerBase::Current->CloseAllPanel();
  UICheckInternetConnect* watch = Scenes::Find<UICheckInternetConnect>();
  watch ? watch->ConnectionLost() : SaveOnLocalStorage();
}

void SaveDataManager::CallBackReConnected() {
  JDebug::SetMessage("CallBackReConnected");
  ShowRibbon("Roll back to last cloud save");
  LoadOnCloudStorage();
}
