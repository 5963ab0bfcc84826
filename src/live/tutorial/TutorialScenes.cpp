#include "live/tutorial/TutorialScenes.h"

#include "app/scenes/CanvasOrder.h"
#include "app/scenes/MainScene.h"
#include "engine/play/Play.h"
#include "engine/ui/Canvas.h"
#include "live/tutorial/NavQueManager.h"
#include "live/tutorial/NavigatorBlackPlateHole.h"
#include "live/tutorial/NavigatorCondition.h"
#include "live/tutorial/NavigatorManager.h"
#include "live/tutorial/UINavigatorPanel.h"

void AddTutorial(const MainScene& scene) {
  auto& navigator = scene.services.AddChild<NavigatorManager>("Navigator");
  navigator.conditionNav = &navigator.object().Add<NavigatorCondition>();
  navigator.conditionNav->queue = &navigator.object().Add<NavQueManager>();
  navigator.conditionNav->steps = NavigatorSteps(scene);

  Canvas& canvas = AddCanvas(*scene.services.Parent(), "Tutorial canvas", CanvasOrder::kTutorial);
  navigator.blackPlateHole = &AddBlackPlateHole(canvas);
  Widget& safeArea = AddGroup(canvas, "Tutorial");
  safeArea.keepsToSafeArea = true;
  navigator.uiNavigatorPanel = &AddNavigatorPanel(safeArea);
}

void AddTutorialPlayCommands(Play& play) {
  play.AddCommand("tutorial", [](Play&, const Play::Arguments& words) {
    if (words != Play::Arguments{"off"} && words != Play::Arguments{"on"}) throw PlayFailure("tutorial needs off or on");
    NavigatorManager::isDisableNav = words[0] == "off";
  });
}
