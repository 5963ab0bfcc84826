#pragma once

#include "devtools/simulate/SimulateHeroesBase.h"
#include "devtools/simulate/SimulateUtility.h"

// Lets one hero after the other fight alone, and writes what the damage meter read for each.
class SimulateHeroes : public SimulateHeroesBase {
 public:
  struct Choice : HeroesSetting {
    // All of the chosen tiers who have one of the chosen roles; else those of `customHeroes`.
    bool isRunAllHeroes = true;
    bool isRunHeroDamageDealer = true, isRunHeroSummon = true, isRunHeroBuff = true;
    Heroes exceptHeroes, customHeroes;
  };

  Choice heroesSetting;
  // So many more fights of the last hero. The file then holds the last of them, and the average of all fights before it.
  int repeatCount = 0;

  Heroes ConfigListHeroesSimulate() const;

  FIELDS_AFTER(SimulateHeroesBase, heroesSetting.heroLevel, heroesSetting.isRunAllHeroes, heroesSetting.isRunHeroTierI,
               heroesSetting.isRunHeroTierII, heroesSetting.isRunHeroTierIII, heroesSetting.isRunHeroDamageDealer,
               heroesSetting.isRunHeroSummon, heroesSetting.isRunHeroBuff, heroesSetting.exceptHeroes, heroesSetting.customHeroes,
               repeatCount);
  ACTIONS(StartSimulate);

 protected:
  std::vector<Object*> Bystanders() const override;
  bool BeginSeries() override;
  bool InputNextData() override;
  void SaveOnCSV(bool isWin) override;
  void WriteCSV() override;

 private:
  // One for each fight.
  Heroes heroesSimulate_;
  size_t repeats_ = 0;
  std::vector<SimulateUtility::HeroSimulateResult> results_;
};
