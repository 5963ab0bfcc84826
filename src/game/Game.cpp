#include "game/Game.h"

#include "app/scenes/DataSceneName.h"
#include "app/scenes/SplashScreen.h"
#include "app/settings/SoundSetting.h"
#include "app/title/TitleScreen.h"
#include "bosses/worldmap/WorldMapScenes.h"
#include "collections/castle/CastleLayout.h"
#include "collections/formations/UITeamFormat.h"
#include "definitions/DefinitionCheck.h"
#include "definitions/DefinitionTypes.h"
#include "game/scenes/GameScenes.h"
#include "player/saving/SaveDataController.h"
#include "pvp/PvpScenes.h"

void Game::Start() {
  // Throws for a castle without places, whose empty line-up would be saved over the player's.
  CastleLayout::Load();
  RegisterDefinitionTypes();
  CheckDefinitions();
  SoundSetting::ApplyStoredVolumes();
  Scenes::Define(DataSceneName::SCENE_SPLASH, BuildSplashScene);
  Scenes::Define(DataSceneName::SCENE_MAIN, BuildMainScene);
  Scenes::Define(DataSceneName::SCENE_WORLD_MAP, BuildWorldMapScene);
  Scenes::Define(DataSceneName::SCENE_INTRO, BuildIntroScene);
  Scenes::Define(DataSceneName::SCENE_PVP, BuildPvpScene);
  Scenes::Load(DataSceneName::SCENE_SPLASH);
}

bool Game::IsReady() {
  return Scenes::IsLoaded(DataSceneName::SCENE_MAIN) && !SplashScreen::Instance && !TitleScreen::Instance &&
         SaveDataController::IsRebuilt() && UITeamFormat::Instance && UITeamFormat::Instance->IsLoaded();
}
