#include "bosses/BossScenes.h"

#include "app/scenes/MainScene.h"

#include "bosses/screens/WorldBossScreens.h"
#include "bosses/waveskills/WaveSkillScenes.h"
#include "bosses/worldmap/WorldMapScenes.h"

void AddBosses(const MainScene& scene) {
  AddWorldBosses(scene);
  AddWaveSkills(scene);
  AddWorldMap(scene);
}

void AddBossesPlayCommands(Play& play) {
  AddWorldBossPlayCommands(play);
  AddWaveSkillPlayCommands(play);
  AddWorldMapPlayCommands(play);
}
