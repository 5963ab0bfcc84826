#include "game/order/BackKey.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/ButtonDynamic.h"
#include "app/widgets/Reach.h"
#include "battle/hud/T_MainGamePanel.h"
#include "engine/ui/Button.h"
#include "live/tutorial/NavigatorManager.h"
#include "skills/effects/UIBuffCollector.h"

namespace {

void StepBack(Button& exitBattle) {
  UIPanelController& panels = *UIPanelController::Instance;
  if (NavigatorManager::IsShowing()) return NavigatorManager::Instance->StepBack();
  if (!panels.IsZeroPanel()) return panels.ClosePanel();
  if (UIBuffCollector::Instance->IsOpen()) return UIBuffCollector::Instance->ClosePanel();
  for (Button* wayOut : {&exitBattle, T_MainGamePanel::Instance->toTownBTN_R->myBTN.Get()})
    if (CanBePressed(wayOut)) return wayOut->Click();
}

}  // namespace

void AddBackKey(const MainScene& scene) {
  scene.registry.onBackKey = [exitBattle = scene.hudParts.exit] { StepBack(*exitBattle->object().Get<Button>()); };
}
