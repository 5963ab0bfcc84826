#pragma once

#include <string_view>

class T_WaveControl;

// One kind of battle: where its enemies come from and how it is settled. Wave control has one for each battle mode.
class ModuleWave {
 public:
  explicit ModuleWave(T_WaveControl& control) : main(control) {}
  virtual ~ModuleWave() = default;

  // Takes the game into the playing phase, by way of EnemiesSet and T_WaveControl::ConfigWave.
  virtual void StartBattle() = 0;
  // The last wave that was won, once more. The saved wave stays as it is.
  virtual void StartBattleReplay();
  // Gives wave control its play list and begins the playing phase.
  virtual void EnemiesSet(int wave) = 0;
  // Lets the enemies loose.
  virtual void StartWave() = 0;
  // Decides by the castle's health, pays, and begins the victory or the lose phase.
  virtual void BattleEnd() = 0;
  virtual void ExitBattle();
  // What the player loses by it, in a sentence.
  virtual std::string_view PriceOfExit() const { return ""; }

 protected:
  void Begin(int wave, bool isReplay);

  T_WaveControl& main;
};
