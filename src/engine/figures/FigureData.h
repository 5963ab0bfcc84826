#pragma once

#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Enum.h"
#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Rect.h"

// Where a bone stands on its parent, in the units of the drawing with y up, and what it shows.
struct BonePose {
  Vec2 position;
  float rotation = 0;
  Vec2 scale{1, 1};
  // Bones below it fade with it.
  float alpha = 1;
  // Which of the bone's pictures shows, such as the head with its eyes shut.
  int look = 0;

  FIELDS(position, rotation, scale, alpha);
};

struct BoneData {
  std::string name;
  // An earlier bone, or -1.
  int parent = -1;
  BonePose rest;
  // A bone that it turns towards when that one is moved, or -1.
  int aimsAt = -1;

  FIELDS(name, parent, rest, aimsAt);
};

// A part is drawn twice, because one picture cannot be sharp both on the battlefield and on a page of its own.
struct PartPicture {
  Sprite small;
  Sprite large;

  FIELDS(small, large);
};

// What a bone shows in one skin.
struct SkinPart {
  int bone = 0;
  std::vector<PartPicture> looks;

  FIELDS(bone, looks);
};

struct SkinData {
  std::string name;
  // From back to front.
  std::vector<SkinPart> parts;

  FIELDS(name, parts);
};

ENUM(BoneProperty, X, Y, Rotation, ScaleX, ScaleY, Alpha, Look);

// One property of one bone over a whole animation, in evenly spaced samples. They are added to the bone at rest.
struct AnimationCurve {
  int bone = 0;
  BoneProperty property = BoneProperty::X;
  std::vector<float> samples;

  FIELDS(bone, property, samples);
};

struct AnimationEvent {
  std::string name;
  float time = 0;

  FIELDS(name, time);
};

struct AnimationClip {
  std::string name;
  float duration = 0;
  // In the order of their times.
  std::vector<AnimationEvent> events;
  std::vector<AnimationCurve> curves;

  FIELDS(name, duration, events, curves);
};

// A figure as the art tools write it. It is stored looking right, with its feet at the origin.
struct FigureData {
  static constexpr std::string_view kDefaultSkin = "default";

  // World units for one unit of the drawing.
  float unit = 1;
  // Its light was drawn for looking left, so that is how it shows unless it is flipped.
  bool facesLeft = false;
  // Of the figure at rest without its glows, in world units.
  Rect bounds;
  // From this many screen pixels for a unit of the drawing on, the large pictures are used.
  float largeFrom = 1;
  std::vector<BoneData> bones;
  // The first one also answers to "default".
  std::vector<SkinData> skins;
  std::vector<AnimationClip> animations;

  FIELDS(unit, facesLeft, bounds, largeFrom, bones, skins, animations);

  // -1 or null for an unknown name.
  int FindBone(std::string_view name) const;
  const SkinData* FindSkin(std::string_view name) const;
  const AnimationClip* FindAnimation(std::string_view name) const;

  // Whether every index points at something.
  bool IsSound() const;
};
