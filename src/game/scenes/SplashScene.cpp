#include "app/helpers/JDebug.h"
#include "app/scenes/SplashScreen.h"
#include "app/title/TitleScreen.h"
#include "game/scenes/GameScenes.h"
#include "player/PlayerScenes.h"

Routine BuildSplashScene(SceneBuilder scene) {
  Object& root = scene.Root();
  root.AddChild<JDebug>("Log");
  AddTitleScreen(root, root.AddChild<SplashScreen>("Start"));
  AddPlayerServices(root);
  co_return;
}
