#pragma once

#include <string_view>

#include "engine/core/Component.h"

// Runs a line of short commands, each a key with an optional number: "imc;sw?49;ic?0". An unknown key prints the list of all.
class DevCommand : public Component {
 public:
  static constexpr char AddValue = '?', MulComm = ';';

  void OnCreate() override;
  // From the last command to the first; an empty one ends the line.
  void Execute(std::string_view input);

 private:
  void SelectFunc(std::string_view key, int value);
};
