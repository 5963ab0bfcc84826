#pragma once

#include <cstdint>
#include <functional>
#include <string>

#include "devtools/headless/Shopper.h"
#include "devtools/headless/Steward.h"

class DataWorldBoss;

// How one battle went.
struct BattleReport {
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
// boss on the road, taps a ready ability every two seconds. It drives the engine's ticks itself. A game that does not go on throws
// std::runtime_error; a lost wave is no error.
class HeadlessPlayer {
 public:
  bool usesAbilities = true;
  // Without, it leaves quests, town and bag as they are.
  bool usesTown = true;

  // Until the main scene stands, with everybody on the castle.
  static void WaitUntilReady();

  // Shops, fights, and returns in the next prepare phase.
  // With a boss, against that one instead of the next wave.
  BattleReport PlayBattle(const DataWorldBoss* boss = nullptr);
  // Until that wave is the next one; lost waves are played again.
  void PlayUntil(int wave, const std::function<void(const BattleReport&)>& afterBattle = {});

 private:
  void GoShopping();
  void TapAnAbility();

  Shopper shopper_;
  Steward steward_;
  size_t nextHero_ = 0;
};

// What `--waves` does: wins that many waves, playing lost ones again, and prints a line for each battle.
void PlayWaves(int count);
