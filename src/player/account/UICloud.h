#pragma once

#include "engine/core/Component.h"
#include "engine/math/Color.h"

// The line with the player's id and the game's version, which testers quote in their reports. It outlives the scenes, and shows in the
// account block of the settings whenever there is one.
class UICloud : public Component {
 public:
  static inline Ref<UICloud> Instance;

  const std::string& TextUID() const { return text_; }
  void SetTextUID(std::string text);
  void SetTextUIDColor(Color color);

  void OnCreate() override { Instance = this; }

 private:
  void Show() const;

  std::string text_;
  Color color_;
};
