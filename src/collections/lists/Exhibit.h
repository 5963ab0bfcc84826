#pragma once

#include <string>

#include "definitions/types/Enums.h"
#include "engine/draw/Sprite.h"
#include "engine/figures/Figure.h"

class DataUnitTier;
class IUnitSkeletonAnimation;
class UISkeletonIcon;

// Anything as the collection window shows it, on a card, on the stage or in a formation: a banner, a building, an archer's skin.
struct Exhibit {
  std::string id, name, description;
  // Without a figure, the picture stands for it.
  Figure figure;
  std::string skin;  // empty: the default one
  std::string idle = "idle";
  Sprite picture;
  // Card and stage take the colours of this element.
  Elements colours = Elements::Physical;

  static Exhibit Of(const DataUnitTier& unit);
  // Takes figure, skin and idle animation from a definition.
  Exhibit& LookLike(const IUnitSkeletonAnimation& definition);

  void ShowOn(UISkeletonIcon& icon, bool isAlive) const;
};
