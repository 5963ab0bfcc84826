#pragma once

#include <string>

#include "engine/draw/WorldText.h"

// A name in the world. It makes way for the battle, except in a duel, which has no time between battles.
class NameLabel : public WorldText {
 public:
  NameLabel();
  void OnStart() override;
  void Init(std::string name) { text = std::move(name); }
};
