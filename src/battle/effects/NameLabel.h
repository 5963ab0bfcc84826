#pragma once

#include <string>

#include "engine/draw/WorldText.h"

// A unit's name, in the world.
class NameLabel : public WorldText {
 public:
  NameLabel();
  void Init(std::string name) { text = std::move(name); }
};
