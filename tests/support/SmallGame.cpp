/*
 * Defines cut-down splash and main scenes that hold the player's services and little else, and
 * loads the splash. Tests then tick the engine until IsReady(), and read and answer the confirm
 * dialog through the panel controller that the main scene creates.
 */
#include "support/SmallGame.h"

#include "app/Theme.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/DataSceneName.h"
#include "app/scenes/GameStartControl.h"
#include "app/scenes/SplashScreen.h"
#include "definitions/DefinitionTypes.h"
#include "engine/core/Scenes.h"
#include "player/PlayerScenes.h"
#include "player/account/AccountSetting.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

Routine BuildSplash(SceneBuilder scene) {
  Object& root = scene.Root();
  auto& splash = root.AddChild<SplashScreen>("Start");
  // The splash gets bare objects for its panels and an empty text, so it has something to switch
  // and write to without any real layout.
  splash.loadPanel = &root.AddChild("Load");
  splash.loginPanel = &root.AddChild("Login");
  splash.loginPanel->SetActive(false);
  splash.statusText = &AddText(root, "", {}, {});
  AddPlayerServices(root);
  co_return;
}

Routine BuildMain(SceneBuilder scene) {
  Object& root = scene.Root();
  Canvas& canvas = AddCanvas(root, "Canvas");
  AddPlayerSession(root, canvas);
  co_await scene.Step(0.5f);
  // A wallet that already exists is kept, so there are never two.
  if (!CurrencyStorages::Instance) root.AddChild<CurrencyStorages>("Wallet");
  AddAccountSetting(canvas, {0, 0, 1080, 142});
  // Dialog() and Answer() reach the confirm panel through this controller.
  root.AddChild<UIPanelController>("Panels").confirmPanel = &AddConfirmPanel(canvas);
}

}  // namespace

void SmallGame::Start() {
  RegisterDefinitionTypes();
  SetIntroComplete(true);
  // Both scenes are defined before the first is loaded, so that the main scene is known when the
  // splash is done.
  Scenes::Define(DataSceneName::SCENE_SPLASH, BuildSplash);
  Scenes::Define(DataSceneName::SCENE_MAIN, BuildMain);
  Scenes::Load(DataSceneName::SCENE_SPLASH);
}

// Both are needed: the splash may be gone while the player's data is still not ready for him to
// act.
bool SmallGame::IsReady() { return !SplashScreen::Instance && SaveDataController::MayPlayerAct(); }

std::string SmallGame::Dialog() {
  const UIPanelControllerBase* panels = UIPanelControllerBase::Current;
  // Before the main scene has made its controller there is no dialog to ask, which counts as none
  // showing.
  return panels && panels->confirmPanel->IsActivePanel() ? panels->confirmPanel->titleMPText->text : "";
}

void SmallGame::Answer(std::string_view button) {
  // Needs a controller, so call it once Dialog() has given a title. Any text but "Yes" and "No"
  // presses OK.
  const UIConfirmPanel& dialog = *UIPanelControllerBase::Current->confirmPanel;
  (button == "Yes" ? dialog.yesButton : button == "No" ? dialog.noButton : dialog.okButton)->InvokeBTN();
}
