#include "live/tutorial/NavQueManager.h"

#include <algorithm>

#include "app/helpers/JDebug.h"
#include "app/panels/UIPanelController.h"
#include "app/title/TitleScreen.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/hud/VictoryBanner.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"
#include "collections/lists/MenuListPanel.h"
#include "engine/ui/Button.h"
#include "live/tutorial/NavigatorCondition.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/saving/SaveDataController.h"

namespace {

using Stage = NavigatorStep::Stage;

// Seconds before each step.
constexpr float kGap = 0.5f;

bool IsWindowInTheWay() {
  return std::ranges::any_of(UIPanelController::Instance->OpeningPanels(),
                             [](const UIPanelBase* panel) { return panel && panel->IsActivePanel() && !panel->IsResumePanelAble(); });
}

bool IsCastleOnScreen() {
  // The battle button is hidden while the story is told.
  return GameState::Is(StateGame::PreparePhase) && T_MainGamePanel::Instance->battle->IsVisible() && !TitleScreen::Instance &&
         !(BattleModeSetting::Instance && BattleModeSetting::Instance->isWorldMapOpen);
}

// The game asks for such a step again at the next chance.
bool IsMissed(const NavigatorStep& step) {
  if (step.stage == Stage::Battle) return !GameState::IsPlaying();
  if (step.stage == Stage::Collection) return !MenuListPanel::Get().IsActivePanel();
  return !step.waitsOutBattles && GameState::IsPlaying();
}

bool CanShow(const NavigatorStep& step) {
  if (step.stage == Stage::Castle && step.lines.front().isShaded && VictoryBanner::IsShowing()) return false;
  return SaveDataController::IsRebuilt() && !IsWindowInTheWay() && (step.stage != Stage::Castle || IsCastleOnScreen());
}

}  // namespace

void NavQueManager::AddQue(const NavigatorStep& step, float delay) {
  if (std::ranges::any_of(ques_, [&](const Entry& entry) { return entry.step.phase == step.phase; })) return;
  JDebug::SetMessage(fmt::format("NavQue - AddQue {}", step.phase));
  ques_.push_back({step, Time::Now() + delay + kGap});
  if (!IsIdle()) return JDebug::SetMessageColor(fmt::format("NavQue - IsOpening {}", step.phase), JDebug::kYellow);
  run_ = StartRoutine(Run());
}

Routine NavQueManager::Run() {
  UIPanelController& panels = *UIPanelController::Instance;
  bool hasSwept = false;
  while (!ques_.empty()) {
    co_await NextFrame();
    std::erase_if(ques_, [](const Entry& entry) {
      return NavigatorManager::isDisableNav || NavigatorCondition::IsCompletedNav(entry.step.phase) || IsMissed(entry.step);
    });
    const auto next = std::ranges::find_if(ques_, [](const Entry& entry) { return Time::Now() >= entry.dueAt && CanShow(entry.step); });
    if (next == ques_.end()) continue;

    if (next->step.stage != Stage::Collection && !panels.IsZeroPanel()) {
      panels.CloseAllPanel(/*isResumePanel=*/true);
      hasSwept = true;
    }
    NavigatorManager::Instance->OpenNavPanel(next->step);
    while (NavigatorManager::IsShowing()) co_await NextFrame();
    for (Entry& entry : ques_) entry.dueAt = std::max(entry.dueAt, Time::Now() + kGap);
  }
  // Not over a window to which the tutorial has just led the player.
  if (hasSwept && panels.IsZeroPanel()) panels.ResumePanels();
}
