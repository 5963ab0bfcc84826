#pragma once

#include <optional>
#include <string_view>
#include <vector>

#include "engine/figures/AnimationState.h"
#include "engine/figures/Figure.h"
#include "engine/figures/FigureData.h"
#include "engine/math/Color.h"
#include "engine/math/Transform.h"

class Painter;

// A figure in a skin, with what it plays: what figures in the world and in the interface have in common. Time only moves its tracks;
// a pose is worked out when it is drawn or a bone is asked for, so a figure that nobody looks at costs almost nothing.
// Its own space is in world units, y up, with the feet at the origin.
class Skeleton {
 public:
  AnimationState state;
  // Multiplies the pictures.
  Color color;
  // Mirrors it. As they are drawn, the garden folk look right and their foes left.
  bool flipX = false;

  // Clears all tracks. An unknown skin is reported, and the default one is worn; the answer tells whether all went well.
  bool SetFigure(Figure figure, std::string_view skin = FigureData::kDefaultSkin);
  // Clears all tracks, and keeps figure and skin.
  void Initialize();
  // Loops an animation on track 0: all that most figures outside the battle need.
  TrackEntryPtr Loop(std::string_view animation) { return state.SetAnimation(0, animation, true); }

  Figure GetFigure() const { return figure_; }
  // Null without a figure.
  const FigureData* Data() const { return data_; }
  std::string_view Skin() const { return skin_ ? std::string_view(skin_->name) : std::string_view(); }
  // At rest, and as it looks now.
  Rect Bounds() const;

  // Lights it up white for a moment and knocks it back a little.
  void Flash();

  // Where a bone stands now; none for an unknown name.
  std::optional<Transform> BoneTransform(std::string_view bone);
  // Holds one bone away from its place, by `offset` as the figure looks right; bones that aim at it follow. Zero lets it go.
  void DisplaceBone(std::string_view bone, Vec2 offset);

 protected:
  void Advance(float seconds);
  void DrawFigure(Painter& painter);

 private:
  static constexpr float kLongAgo = 100;

  struct PlacedBone {
    Transform transform;
    float alpha = 1;
  };

  float Facing() const { return flipX != data_->facesLeft ? -1.f : 1.f; }
  float FlashStrength() const;
  void PoseBones();
  void Sample(const TrackEntry& entry);
  void PlaceBones();

  Figure figure_;
  const FigureData* data_ = nullptr;
  const SkinData* skin_ = nullptr;

  int displacedBone_ = -1;
  Vec2 displacement_;
  float sinceFlash_ = kLongAgo;

  // The entry that the last pose came from, the pose before it began, and the time since then.
  TrackEntryPtr posedEntry_;
  std::vector<BonePose> pose_;
  std::vector<BonePose> mixFrom_;
  float sinceMixBegan_ = 0;
  float sincePosed_ = 0;
  std::vector<PlacedBone> placed_;
  // Shifts loops, so that a row of archers does not breathe as one.
  std::optional<float> loopShift_;
};
