#pragma once

#include <vector>

#include "engine/core/Component.h"

// Lends out the dark backdrops that lie behind open panels and swallow the taps that miss them.
class UIBlackPlateController : public Component {
 public:
  static inline Ref<UIBlackPlateController> Instance;

  std::function<Object&(Object& parent)> blackPlatePrefab;

  // Shows a plate as the first child of `parent`.
  Object& OpenBlackPlate(Object& parent);
  void CloseBlackPlate(Object* blackPlate);
  // Takes every plate back.
  void ResetBlackPlate();
  const std::vector<Ref<Object>>& PoolBlackPlates() const { return poolBlackPlates_; }

  void OnCreate() override { Instance = this; }

 private:
  Object& GetBlackPlate();

  std::vector<Ref<Object>> poolBlackPlates_;
};
