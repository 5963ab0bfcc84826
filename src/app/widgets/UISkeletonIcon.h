#pragma once

#include "engine/core/Component.h"
#include "engine/draw/Sprite.h"
#include "engine/ui/Box.h"

class Image;
class SkeletonGraphic;
struct SetIconSkeleton;

// An icon that is either a figure or a plain picture. A skin or an animation that the figure lacks is reported, and the icon goes on
// without it.
class UISkeletonIcon : public Component {
 public:
  Ref<SkeletonGraphic> skeletonGraphic;
  Ref<Image> sprite;

  // Changes nothing if `data` has no figure.
  void SetSkeleton(const SetIconSkeleton& data);
  void SetSprite(Sprite picture);
  void SetActiveSkeleton(bool isActive);
};

UISkeletonIcon& AddSkeletonIcon(Object& parent, Box box);
