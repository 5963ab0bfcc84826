#pragma once

#include <string>
#include <string_view>

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"

// Which icon stands for an ability, a flag or a buff: a picture of its own, the icon of another id, or else that of its own id.
struct IconChoice {
  bool isOverrideIDIcon = false;
  std::string idIconOverride;
  Sprite spriteSkill;

  Sprite IconFor(std::string_view ownID) const;

  FIELDS(isOverrideIDIcon, idIconOverride, spriteSkill);
};
