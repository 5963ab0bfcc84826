#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

// Samples the game's formulas and writes a table for each into the folder "PlotCSV", for a spreadsheet to draw.
class PlotFormula : public Component {
 public:
  // The waves or levels that are sampled.
  std::vector<int> numberRun = CreateNumberRun();

  // Up to 100,000, in steps that grow tenfold at 100, 1,000 and 10,000.
  static std::vector<int> CreateNumberRun();

  void PlotAll() const;
  void PlotCoinPool() const;
  void PlotUnitUpgrade() const;
  void PlotEnemyPowerWave() const;
  void PlotMana() const;
  void PlotPowerUnit() const;
  void PlotLevelPlayer() const;
  void PlotItemUpgrade() const;
  void PlotEnemySpawnDelay() const;
  // Of a hero who spends all his power on the one stat.
  void PlotMainStats() const;

  FIELDS(numberRun);
  ACTIONS(PlotAll, PlotCoinPool, PlotUnitUpgrade, PlotEnemyPowerWave, PlotMana, PlotPowerUnit, PlotLevelPlayer, PlotItemUpgrade,
          PlotEnemySpawnDelay, PlotMainStats);
};
