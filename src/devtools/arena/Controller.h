#pragma once

#include "devtools/arena/Spawner.h"

// Runs the duel: the clock, the waves, the mana for each death, and the end, which comes when the last wave is beaten.
class Controller : public Component {
 public:
  float timer = 0;
  bool isHurry = false, gameOn = false;
  FIELDS(timer, isHurry, gameOn);
  ACTIONS(BattleButton, ChangeGametime, GameOver);

  Ref<Spawner> spawner;
  Ref<Text> txtTimer, txtKnightSummon, txtArcherSummon, txtMageSummon;
  Ref<Object> battleButton, statDisplay;

  void OnCreate() override;
  void OnStart() override { Time::scale = 1; }
  void OnUpdate() override;
  void OnDestroy() override;

  void BattleButton();
  void ChangeGametime() { Time::scale = 2; }
  void GameOver();
  // The side that has lost the unit gets the whole reward, the other half of it. A unit in neither list changes nothing.
  void WhenEnemyDie(const SummonUnitBase& unit);

 private:
  void NoticeDeaths();
  void WinCondition();
  void ShowStatAfterGame();
};
