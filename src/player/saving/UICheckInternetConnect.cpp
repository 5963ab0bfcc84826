#include "player/saving/UICheckInternetConnect.h"

#include "app/Theme.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/CanvasOrder.h"
#include "cloud/Cloud.h"
#include "engine/core/Engine.h"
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
}

void UICheckInternetConnect::OnLateUpdate() { myPanel->SetActive(isPopup_ || !SaveDataController::MayPlayerAct()); }

UICheckInternetConnect& AddConnectivityWatch(Object& parent, Object& canvas) {
  auto& watch = parent.AddChild<UICheckInternetConnect>("Connectivity watch");
  Widget& popup = AddGroup(canvas, "Connection lost");
  popup.sortingOrder = CanvasOrder::kConnection;
  Theme::AddShade(popup);
  Image& frame = Theme::AddFrame(popup, "Frame", Box::Around({960, 570}, {760, 430}));
  Theme::AddSpinner(frame, {380, 180});
  watch.text0 = &AddText(frame, watch.mainText0, {40, 310, -40, 70, Anchor::Top}, Theme::kTitle.Sized(48));
  popup.SetVisible(false);
  watch.myPanel = &popup.object();
  return watch;
}
