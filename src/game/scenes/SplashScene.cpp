#include "app/debug/DevConsole.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/SplashScreen.h"
#include "app/title/TitleScreen.h"
#include "game/scenes/GameScenes.h"
#include "player/PlayerScenes.h"
#include "player/account/VersionControl.h"

Routine BuildSplashScene(SceneBuilder scene) {
  Object& root = scene.Root();
  const bool hasConsole = VersionControl::buildSettingVersion().IsShowDebug;
  auto& log = root.AddChild<JDebug>("Log");
  log.isOpenDebug = hasConsole || Log::printFrom <= LogLevel::Info;
  if (hasConsole) AddDevConsole(log.object());
  AddTitleScreen(root, root.AddChild<SplashScreen>("Start"));
  AddPlayerServices(root);
  co_return;
}
