#include "player/saving/UICheckInternetConnect.h"

#include "app/Theme.h"
#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "engine/core/Engine.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"

namespace {

constexpr int kLossesBeforeCountdown = 4;
constexpr int kCountdownSeconds = 5;

}  // namespace

void UICheckInternetConnect::OnStart() { routine_ = StartRoutine(InternetCheck()); }

bool UICheckInternetConnect::IsConnectionLost() const { return isTest || !cloud::Get().connection.IsReachable(); }

// In real time: the game's speed must not shorten the seconds that the player is promised.
Routine UICheckInternetConnect::InternetCheck() {
  while (true) {
    const bool lost = IsConnectionLost();
    if (!isPreCloseApp_) {
      co_await RealSeconds(periodCheck);
      if (lost) {
        isPopup_ ? ConnectionLostLongTime() : ConnectionLost();
      } else if (!IsConnectionLost()) {  // A save may have met a loss during the wait.
        ReConnected();
      }
    } else if (!lost) {
      ReConnected();
    } else {
      text0->text = fmt::format("{}{} s", mainText1, --closeAppCounting_);
      co_await RealSeconds(1);
      if (closeAppCounting_ <= 0 && IsConnectionLost()) break;
    }
  }
  JDebug::SetMessage("Quit App Connection Lost");
  Engine::Quit();
}

void UICheckInternetConnect::ConnectionLost() {
  if (isPreCloseApp_) return;
  isPopup_ = true;
  loseCounting_ = 1;
  text0->text = mainText0;
  myPanel->SetActive(true);
}

void UICheckInternetConnect::ConnectionLostLongTime() {
  if (++loseCounting_ < kLossesBeforeCountdown) return;
  closeAppCounting_ = kCountdownSeconds;
  isPreCloseApp_ = true;
}

void UICheckInternetConnect::ReConnected() {
  loseCounting_ = 0;
  if (!isPopup_) return;
  isPopup_ = isPreCloseApp_ = false;
  text0->text = mainText0;
  JDebug::SetMessage("ReConnected");
  if (SaveDataManager::Instance) SaveDataManager::Instance->CallBackReConnected();
  StartRoutine(HideOnceReloaded());
}

// Until then no save is taken, and the reload would take back whatever the player won.
Routine UICheckInternetConnect::HideOnceReloaded() {
  while (CloudControl::PlayerDocument() && !SaveDataController::isCloudLoaded) co_await NextFrame();
  if (!isPopup_) myPanel->SetActive(false);
}

UICheckInternetConnect& AddConnectivityWatch(Object& parent, Object& canvas) {
  auto& watch = parent.AddChild<UICheckInternetConnect>("Connectivity watch");
  Widget& popup = AddGroup(canvas, "Connection lost");
  Theme::AddShade(popup);
  Theme::AddSpinner(popup, {960, 500});
  watch.text0 = &AddText(popup, "", Box::Around({960, 690}, {900, 80}), Theme::kLabel.Sized(52));
  popup.SetVisible(false);
  watch.myPanel = &popup.object();
  return watch;
}
