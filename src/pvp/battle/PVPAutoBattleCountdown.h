#pragma once

#include "engine/core/Component.h"

class Text;

// Three, two, one: time to look at both teams before the fight starts by itself.
class PVPAutoBattleCountdown : public Component {
 public:
  int countdown = 3;
  Ref<Text> text;
  Ref<Object> banner;

  void OnStart() override { StartRoutine(Count()); }

 private:
  Routine Count();
};
