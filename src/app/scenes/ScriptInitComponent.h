#pragma once

#include "engine/core/Component.h"

// A component that sets itself up in stages. Nothing runs them centrally: a subclass calls the stage that it needs.
class ScriptInitComponent : public Component {
 public:
  virtual void Init_Awake_0() {}
  virtual void Init_Start_1() {}
  virtual void Init_Last_2() {}
};
