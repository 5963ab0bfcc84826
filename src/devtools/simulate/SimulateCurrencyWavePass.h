#pragma once

#include <cstdint>
#include <map>
#include <string>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// How a simulated player divides his coins, in percent. What has 0 is left alone.
struct SimulateUpgradePercent {
  float castleUpgradePercent = 25;
  float townArcherUpgradePercent = 10;
  float heroUpgradePercent = 35;
  float towerUpgradePercent = 10;
  float leaderUpgradePercent = 5;
  bool isPurchaseFlag = false;
  bool isPurchaseBanner = false;
  bool isUpgradeGlobalPower = true;
  float racecourseUpgradePercent = 5;
  float stonyStoreUpgradePercent = 5;
  float summoningGemStoreUpgradePercent = 2.5f;
  float treasureUpgradePercent = 2.5f;

  float GetNotUsePercent() const;
};

// What is not ticked is left alone, whatever its percent.
struct SimulateCheckList {
  bool banner = true, hero = true, tower = true, leader = true;
  bool racecourse = true, stonyStore = true, summoningGemStore = true, treasure = true;
};

// Adds up what a range of waves pays and spends it by a plan, through the game's own purchases: the castle then shows what such a player
// would have. It changes the running player; nothing is saved during a run. Each run goes on from where the last one left him.
class SimulateCurrencyWavePass : public Component {
 public:
  int min = 1, max = 100;
  // Every such wave counts twice; 0 for none.
  int replayEveryNWave = 0;
  float buffCoinPercent = 0, buffExpPercent = 0;
  SimulateUpgradePercent upgradePercent;
  SimulateCheckList simulateCheckList;
  // Whoever the designer then puts on the castle gets the level that the run has reached for that place.
  bool isReplaceUnitWithSameLevel = false;

  // Of the last run; those for banners add up from run to run.
  std::int64_t sumCoin = 0, castleCoin = 0, flagCoin = 0, bannerCoin = 0;
  // All budgets so far.
  std::int64_t usedCoin = 0;

  // For TestMSim.
  std::int64_t coinMSim = 100'000;
  std::vector<int> lvMSim{1, 1, 1};
  UnitType unitTypeMSim = UnitType::Hero;

  void StartSimulate();
  // Keeps whatever the designer does next out of the cloud, for the rest of this run of the game.
  void SetEnableCloudSave() const;
  // Reports how far `coinMSim` takes units of the levels `lvMSim`.
  void TestMSim() const;
  // When banners or a flag are bought, their budgets and the castle's come off the top, and the others share the rest in proportion.
  std::int64_t GetCoinFromPercent(float value, bool isCastle = false) const;

  void OnStart() override;

  FIELDS(min, max, replayEveryNWave, buffCoinPercent, buffExpPercent, upgradePercent.castleUpgradePercent,
         upgradePercent.townArcherUpgradePercent, upgradePercent.heroUpgradePercent, upgradePercent.towerUpgradePercent,
         upgradePercent.leaderUpgradePercent, upgradePercent.isPurchaseFlag, upgradePercent.isPurchaseBanner,
         upgradePercent.isUpgradeGlobalPower, upgradePercent.racecourseUpgradePercent, upgradePercent.stonyStoreUpgradePercent,
         upgradePercent.summoningGemStoreUpgradePercent, upgradePercent.treasureUpgradePercent, simulateCheckList.banner,
         simulateCheckList.hero, simulateCheckList.tower, simulateCheckList.leader, simulateCheckList.racecourse,
         simulateCheckList.stonyStore, simulateCheckList.summoningGemStore, simulateCheckList.treasure, isReplaceUnitWithSameLevel, sumCoin,
         usedCoin, coinMSim, lvMSim, unitTypeMSim);
  ACTIONS(StartSimulate, SetEnableCloudSave, TestMSim);

 private:
  void Run();
  void SimulateCurrency();
  // Hands a budget to the wallet and reports the balance after `label`. False, and nothing happens, for 0 percent.
  bool GetCoin(float percent, std::string_view label);
  void CastleGetCoinUpgrade();
  void SpendOnFlag();
  void SpendOnBanners();
  void TownArcherGetCoinUpgrade();
  void SpendOnUnits(UnitType kind, float percent, const std::vector<std::string>* preset);
  void SpendOnBuffBuilding(std::string_view name, std::string_view id, int slot, float percent);
  void ReplaceUnitWithSameLevel(UnitType unitType, int slot);

  bool isRunning_ = false;
  // What earlier runs have chosen is chosen again.
  std::string selectedFlag_;
  std::vector<std::string> selectedBanners_, selectedGems_, selectedTreasures_;
  std::map<UnitType, std::vector<std::string>> selectedUnits_;
  // Place by place.
  std::map<UnitType, std::vector<int>> levelsOnCastle_;
};
