#include "battle/waves/WaveScenes.h"

#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/GameState.h"
#include "battle/phases/StartBattleController.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/SummonSpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "battle/waves/WaveEnemyStatus.h"
#include "battle/waves/WaveGenerate.h"
#include "live/AutoBattleTimeSystem.h"
#include "live/WaveReward.h"

void AddBattleFlow(Object& parent, Object& hud) {
  Object& phases = parent.AddChild("Phases");
  phases.Add<GameState>();
  phases.Add<GamePlayTimeController>();
  phases.Add<BattleModeSetting>().canvasMain = &hud;
  phases.Add<StartBattleController>();
  phases.Add<BattleResultController>();
  phases.Add<AutoBattleTimeSystem>();

  Object& waves = parent.AddChild("Waves");
  waves.Add<T_WaveControl>().waveConfig = &waves.Add<WaveConfig>();
  waves.Add<WaveGenerate>();
  waves.Add<WaveEnemyStatus>();
  waves.Add<EnemySpawnController>();
  waves.Add<SummonSpawnController>();
  waves.Add<WaveReward>();
}
