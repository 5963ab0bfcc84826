#pragma once

#include "engine/core/Component.h"

class Text;

// The battle's clock. When it runs out the walls have held, and the attacker has lost.
class PVPTimer : public Component {
 public:
  int timeSec = 120;
  Ref<Text> text;

  void OnStart() override;

 private:
  Routine Count();

  RoutineHandle myRoutine_;
};
