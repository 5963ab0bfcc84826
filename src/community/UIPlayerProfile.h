#pragma once

#include <string>

// The profile panel is not there yet: nothing is shown, and there are no stock pictures.
class UIPlayerProfile {
 public:
  static void DisplayPlayerName(const std::string& /*name*/) {}
  static void DisplayProfileImage(const std::string& /*url*/) {}
  static std::string GetURLPic(const std::string& /*userId*/) { return ""; }
};
