#pragma once

#include <string>

#include "definitions/types/Enums.h"
#include "engine/data/Fields.h"
#include "engine/figures/Figure.h"

// How a figure turns its weapon towards the target.
struct DataAim {
  bool isAim = false;
  bool isSetDefault = false;
  float offset = 1;
  float heightAdd = 0.6f;
  float timeFadeIn = 0.5f;
  float timeFadeOut = 0.2f;
  bool isBackToOrigin = false;

  FIELDS(isAim, isSetDefault, offset, heightAdd, timeFadeIn, timeFadeOut, isBackToOrigin);
};

// A unit's figure, its skin and the names of its animations. Every definition holds its own, so the forms of a family can share a figure
// and still stand side by side in different skins.
class DataSkeletonAnimation {
 public:
  std::string skin;
  FormatSkin formatSkin = FormatSkin::Tier1Class1;
  Figure skeletonAsset;
  bool isTurnRight = false;
  std::string idle_name = "idle";
  std::string attack_name = "attack";
  std::string walk_name = "walk";
  std::string die_name = "die";
  std::string casting_name = "spell";
  std::string victory_name = "victory pose";
  std::string icon_name = "idle";
  DataAim aimData;

  // The name of that form's skin. It also becomes `skin`, unless the figure is set to "default" because it has no skins for its forms.
  std::string SetSkinPattern(UnitTier tier, UnitClass unitClass);

  FIELDS(skin, formatSkin, skeletonAsset, isTurnRight, idle_name, attack_name, walk_name, die_name, casting_name, victory_name, icon_name,
         aimData);
};

// A definition that is shown as a figure.
class IUnitSkeletonAnimation {
 public:
  virtual ~IUnitSkeletonAnimation() = default;
  virtual std::string SkinSkeleton() const = 0;
  // With `skin` set for this unit; null if it has no figure. It lives as long as the definition.
  virtual const DataSkeletonAnimation* GetDataSkeleton() const = 0;
};
