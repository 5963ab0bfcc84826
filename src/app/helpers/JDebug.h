#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"
#include "engine/math/Color.h"

// Coloured lines for the developer console. Plain messages obey one global switch; warnings and errors always get through. All of them
// are information to the engine's log: only `isLog` makes a real warning or error of one.
class JDebug : public Component {
 public:
  static inline Ref<JDebug> Instance;
  static inline bool isDebugMessage = false;

  static constexpr Color kNone{0, 0, 0, 0};
  static constexpr Color kRed{1, 0, 0, 1};
  static constexpr Color kGreen{0, 1, 0, 1};
  static constexpr Color kCyan{0, 1, 1, 1};
  static constexpr Color kMagenta{1, 0, 1, 1};
  static constexpr Color kYellow{1, 0.92156863f, 0.015686275f, 1};

  bool isOpenDebug = false;

  void OnCreate() override;

  static void SetMessage(std::string_view message, bool debug = true, Color color = kNone);
  static void SetMessageColor(std::string_view message, Color color) { SetMessage(message, true, color); }
  static void SetWarningMessage(std::string_view message, bool debug = true, bool isLog = false);
  static void SetErrorMessage(std::string_view message, bool debug = true, bool isLog = false);
};
