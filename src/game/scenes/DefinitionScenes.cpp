#include "game/scenes/DefinitionScenes.h"

#include "battle/units/UnitTemplates.h"
#include "collections/banners/Banner.h"
#include "collections/flags/Flag.h"
#include "definitions/random/GameSystemSeed.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/remote/ABTestController.h"
#include "definitions/remote/RemoteConfig.h"
#include "definitions/remote/RemoteSwitches.h"
#include "definitions/stores/ReadDataAllBanner.h"
#include "definitions/stores/ReadDataAllFlag.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/waves/DataUnlockWaveUnit.h"

void AddDefinitionStores(Object& parent) {
  const BuildScope building;
  Object& stores = parent.AddChild("Definitions");
  stores.Add<GameSystemSeed>();
  stores.Add<ReadDataAllHero>().basePrefab = &HeroTemplate;
  stores.Add<ReadDataAllTower>().basePrefab = &TowerTemplate;
  stores.Add<ReadDataAllLeader>().basePrefab = &LeaderTemplate;
  stores.Add<ReadDataAllBanner>().basePrefab = &BannerTemplate;
  stores.Add<ReadDataAllFlag>().basePrefab = &FlagTemplate;
  stores.Add<ReadDataAllSummoned>();
}

void AddRemoteTests(Object& parent) {
  const BuildScope building;
  Object& remote = parent.AddChild("Remote values");
  remote.Add<RemoteConfig>();
  remote.Add<ABTestController>();
  remote.Add<RemoteUnlockAutoBattleFree>();
  remote.Add<RemoteNavSkipBtn>();

  auto& balance = remote.Add<ABBalanceController>();
  balance.balanceWaveUnit = &remote.Add<ABBalanceWaveUnit>();
  balance.balanceWaveUnit->configA = Assets::Load<DataUnlockWaveUnit>("_DataScriptable/ABTest/EnemyUnlockWaveA");
  balance.balanceWaveUnit->configB = Assets::Load<DataUnlockWaveUnit>("_DataScriptable/ABTest/EnemyUnlockWaveB");
  balance.balancePowerWave = &remote.Add<ABBalancePowerWave>();
  balance.balanceHeroPrice = &remote.Add<ABBalanceHeroPrice>();
  balance.balanceDailyReward = &remote.Add<ABBalanceDailyReward>();
  balance.balancePowerWaveMod = &remote.Add<ABTestValueBase>(RemoteConfigKey::ENEMY_POWER_WAVE_MOD);
  balance.priceMod = &remote.Add<ABTestValueBase>(RemoteConfigKey::ALL_UNITS_PRICE);
  balance.costUpgrade = &remote.Add<ABTestValueBase>(RemoteConfigKey::ALL_UNITS_COST_UPGRADE);
  balance.costPromote = &remote.Add<ABTestValueBase>(RemoteConfigKey::ALL_UNITS_COST_PROMOTE);
}
