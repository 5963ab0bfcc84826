#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class Image;
class Text;

// A player's shield and rank, and the way to the next one.
class PVPStanding : public Component {
 public:
  Ref<Image> rankIcon, progress;
  Ref<Text> nameRank, mmrText;

  void Show(int mmr);
};

// Designed for 300 x 250.
PVPStanding& AddStanding(Object& parent, Box box);
