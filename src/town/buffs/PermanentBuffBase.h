#pragma once

#include "definitions/abilities/DataTypeBuff.h"
#include "engine/core/Component.h"

// An object in the scene that stands for a lasting buff. To reach the units' stats it needs a ModulePermanentBuff, as a banner has.
class PermanentBuffBase : public Component {
 public:
  DataTypeBuff currentData;
  ContainerValueOperate container;
  // Activates itself when it starts.
  bool isInstantExecute = false;

  void OnStart() override {
    if (isInstantExecute) Activate();
  }

  virtual void Activate() = 0;
  virtual void UnExecute() = 0;
  // For kinds that act on the game by themselves.
  virtual void Execute() {}
  virtual void UpdateBuff() {}
};
