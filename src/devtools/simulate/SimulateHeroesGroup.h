#pragma once

#include "devtools/simulate/SimulateHeroesBase.h"
#include "devtools/simulate/SimulateLogs.h"

struct SimulateGroupData {
  struct Group {
    int group = 0;
    std::string groupName;
    Heroes heroes;
    FIELDS(group, groupName, heroes);
  };

  std::vector<Group> Groups;
};

// Lets whole teams fight, and writes each hero's figures and everybody's share of the damage.
class SimulateHeroesGroup : public SimulateHeroesBase {
 public:
  HeroesSetting heroesSetting;
  SimulateGroupData currentGroupData;
  // In the data folder. After a heading, each line is a group's name and the ids of its heroes.
  std::string pathCSV = "SimulateGroup.csv";
  // For random groups.
  int heroesPerGroup = 3, maxGroup = 5;

  SimulateHeroesGroup();

  // Both replace the groups.
  void CreateGroupCSV();
  void RandomHero();

  FIELDS_AFTER(SimulateHeroesBase, enemySetting.isContinueWave, enemySetting.wave, heroesSetting.heroLevel, heroesSetting.isRunHeroTierI,
               heroesSetting.isRunHeroTierII, heroesSetting.isRunHeroTierIII, currentGroupData.Groups, pathCSV, heroesPerGroup, maxGroup);
  ACTIONS(CreateGroupCSV, RandomHero, StartSimulate);

 protected:
  bool BeginSeries() override;
  bool InputNextData() override;
  void SaveOnCSV(bool isWin) override;
  void WriteCSV() override;

 private:
  size_t indexGroup_ = 0;
  std::string currentGroup_;
  Heroes currentHeroes_;
  // Of the last fight of a series that goes on from wave to wave.
  std::optional<bool> wasWon_;
  std::vector<SimulateLogs::GroupFight> results_;
  std::vector<SimulateLogs::DamageShares> shares_;
};
