#pragma once

#include "engine/core/Component.h"

// Starts the one battle of the arena's scene, and leads from its end to the result. While it is there, the battle mode is PVP.
class PVPGameController : public Component {
 public:
  static inline Ref<PVPGameController> instance;

  bool isGameEnd = false;

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;

  // Does nothing if the player has given up during the countdown.
  void PlayPhase();
  // A broken castle, the clock and the exit all lead here; the first of them decides.
  void EndBattle(bool isLose);

 private:
  static Routine EndSequence(bool isLose);
};
