#include "player/saving/UICheckInternetConnect.h"

#include <cmath>

#include "app/Theme.h"
#include "app/Upstairs.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/CanvasOrder.h"
#include "cloud/Cloud.h"
#include "engine/core/Engine.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr float kSecondsBetweenLooks = 0.25f;
// After the popup has opened.
constexpr double kSecondsUntilCountdown = 9;
constexpr double kCountdownSeconds = 5;

}  // namespace

void UICheckInternetConnect::OnStart() { routine_ = StartRoutine(InternetCheck()); }

bool UICheckInternetConnect::IsConnectionLost() const { return isTest || !cloud::Get().connection.IsReachable(); }

// In real time: the game's speed must not shorten the seconds that the player is promised.
Routine UICheckInternetConnect::InternetCheck() {
  for (double lastSeen = Time::RealNow();; co_await RealSeconds(kSecondsBetweenLooks)) {
    const double now = Time::RealNow();
    if (!IsConnectionLost() || Upstairs::IsInBattle()) lastSeen = now;
    isPopup_ = now - lastSeen >= periodCheck;
    const double left = periodCheck + kSecondsUntilCountdown + kCountdownSeconds - (now - lastSeen);
    text0->text = left > kCountdownSeconds ? mainText0 : fmt::format("{}{:.0f} s", mainText1, std::max(std::ceil(left) - 1, 0.0));
    if (left <= 0) break;
  }
  JDebug::SetMessage("Quit App Connection Lost");
  Engine::Quit();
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
