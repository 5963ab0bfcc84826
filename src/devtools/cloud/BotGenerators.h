#pragma once

#include <map>

#include "community/Bots.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"

// By document id, the best bot first.
using BotDocuments = std::map<std::string, FB_SaveData, std::greater<>>;

// Turns the names in botFullName.csv (a header, then "name,address" on each line) into bots, and keeps them in a save file. Its actions
// are pressed in their order.
class J_ReadFileNameBot : public Component {
 public:
  // From the last name to the first, each bot is a step of [minRange, maxRange) waves further below this.
  int startWave = 3000;
  int minRange = 10;
  int maxRange = 30;

  void Read();
  void ShuffleData();
  void GenerateData();
  void SaveOnFile() const;
  static BotDocuments LoadOnFile();

  FIELDS(startWave, minRange, maxRange);
  ACTIONS(Read, ShuffleData, GenerateData, SaveOnFile);

 private:
  // Shuffles each quarter of the names by itself.
  void SplitData();

  std::vector<Bots::BotName> botNames_;
  BotDocuments generated_;
};

// Uploads the bots of that file, one after the other.
class GenerateBotUser : public Component {
 public:
  std::string collectionName = Bots::kCollection;
  // Ends an upload that is under way.
  bool isStop = false;

  Routine GenerateUserData();

  FIELDS(collectionName, isStop);
  ACTIONS(GenerateUserData);
};

// Lets ten of the uploaded bots play: those before the last, in the order of their ids.
class J_UpdateWaveBot : public Component {
 public:
  Ref<GenerateBotUser> _generateBotUser;
  int minWave = 1;
  int maxWave = 20;
  int percentBotLazy = 10;

  Routine UpdateWave() const;

  FIELDS(minWave, maxWave, percentBotLazy);
  ACTIONS(UpdateWave);

 private:
  void ConfigData(FB_SaveData& bot, Random& random) const;
};

// Writes players with random waves and wallets for load tests, one for each number from the first to the last.
class AutoGenerateUser : public Component {
 public:
  int startUserId = 1;
  int endUserId = 100;
  // Ends a run that is under way.
  bool isStop = false;

  Routine GenerateUserData();

  FIELDS(startUserId, endUserId, isStop);
  ACTIONS(GenerateUserData);
};
