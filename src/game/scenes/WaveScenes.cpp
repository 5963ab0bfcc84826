#include "game/scenes/WaveScenes.h"

#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/StartBattleController.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/SummonSpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "battle/waves/WaveGenerate.h"
#include "bosses/battle/ModuleWorldBossWave.h"
#include "bosses/worldmap/ModuleWorldMapWave.h"
#include "game/order/MainGameState.h"
#include "game/order/ModuleNormalWave.h"

void AddBattleFlow(Object& parent, Object& hud) {
  Object& phases = parent.AddChild("Phases");
  phases.Add<MainGameState>();
  phases.Add<GamePlayTimeController>();
  phases.Add<BattleModeSetting>().canvasMain = &hud;
  phases.Add<StartBattleController>();
  phases.Add<BattleResultController>();

  Object& waves = parent.AddChild("Waves");
  auto& control = waves.Add<T_WaveControl>();
  control.NormalWave = std::make_unique<ModuleNormalWave>(control);
  control.WorldBossWave = std::make_unique<ModuleWorldBossWave>(control);
  control.WorldMapWave = std::make_unique<ModuleWorldMapWave>(control);
  control.waveConfig = &waves.Add<WaveConfig>();
  waves.Add<WaveGenerate>();
  waves.Add<EnemySpawnController>();
  waves.Add<SummonSpawnController>();
}
