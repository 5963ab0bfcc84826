#pragma once

#include <cstdint>
#include <functional>
#include <map>
#include <set>
#include <string>

#include "devtools/headless/Armourer.h"
#include "devtools/headless/Purse.h"

class DataWorldBoss;
class WorldMapLandData;

// How one battle went.
struct BattleReport {
  // The boss or the land; empty for a wave.
  std::string outing{};
  int wave = 0;
  bool won = false;
  // Of game time, from the button to the settlement.
  float seconds = 0;
  // From 0 to 1.
  float castleHealth = 0;
  int64_t coinsOwned = 0;
  // Game time per real time.
  double speed = 0;

  // "wave 3 won 52.4 s coins 1240 speed 143x"
  std::string ToText() const;
};

// Plays the running game the way the balance assumes a person does: goes shopping, fights the next wave and, while there is a crowd or a
// boss on the road, taps a ready ability every two seconds. Now and then it tries a world boss or a land, and after thirty battles it stops
// for the day. The game's seed chooses its class lines. It drives the engine's ticks itself. A game that does not go on
// throws std::runtime_error; a lost battle is no error.
class HeadlessPlayer {
 public:
  using Listener = std::function<void(const BattleReport&)>;

  bool usesAbilities = true;
  // The buildings, the mine and the bag.
  bool usesTown = true;
  // Gifts, quests, bosses and lands, and the nights that renew them.
  bool seeksRewards = true;

  // Until the main scene stands, with everybody on the castle.
  static void WaitUntilReady();

  // Each shops, fights, and returns in the next prepare phase.
  BattleReport PlayBattle();
  BattleReport PlayBattle(const DataWorldBoss& boss);
  BattleReport PlayBattle(const WorldMapLandData& land);

  // Until that wave is the next one; lost waves are played again.
  void PlayUntil(int wave, const Listener& afterBattle = {});

  // The names of all that it has bought.
  const std::set<std::string>& Receipts() const { return purse_.Receipts(); }

 private:
  void GoShopping();
  BattleReport Fight(std::string outing, const std::function<void()>& start);
  void TapAnAbility();
  void GoOnOutings(const Listener& afterBattle);
  void Sleep();

  Purse purse_;
  Armourer armourer_;
  size_t nextHero_ = 0;
  int battlesToday_ = 0;
  // The wave at which it will try that boss or land again.
  std::map<std::string, int> nextOuting_;
};

// What `--waves` does: wins that many waves, playing lost ones again, and prints a line for each battle.
void PlayWaves(int count);
