#pragma once

#include "engine/core/Component.h"

// The line with the player's id and the game's version, which testers quote in their reports. It outlives the scenes, and shows in the
// account block of the settings whenever there is one.
class UICloud : public Component {
 public:
  static inline Ref<UICloud> Instance;

  void SetTextUID(std::string text);
  // An offline line is red.
  void SetOffline(bool isOffline);

  void OnCreate() override { Instance = this; }

 private:
  void Show() const;

  std::string text_;
  bool isOffline_ = false;
};
