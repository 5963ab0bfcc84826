#pragma once

#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "engine/data/Fields.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Vec2.h"

// A piece of the castle that stands from castle level `level` until before `until`.
struct CastlePart {
  Sprite sprite;                     // its pivot is the world's origin
  float x = 0, y = 0, w = 0, h = 0;  // from its top left corner, in world units
  int level = 0;
  std::optional<int> until;
  int order = 0;

  Vec2 Foot() const { return {x + w / 2, y - h}; }
  bool StandsAt(int castleLevel) const { return castleLevel >= level && (!until || castleLevel < *until); }
  FIELDS(sprite, x, y, w, h, level, until, order);
};

// A place on which somebody can stand.
struct CastlePlace {
  std::string kind;  // "hero", "tower", "archer", ...
  int index = 0;
  float x = 0, y = 0;  // of the feet
  int order = 0;
  std::string slot;            // "extra", "special"; otherwise the castle level opens it
  std::string base;            // the mark that it stands on, if the walls give it no floor
  std::optional<int> shutter;  // from this castle level on it is a recess, shut until the place opens
  int column = -1, row = -1;   // in the heroes' grid

  Vec2 Feet() const { return {x, y}; }
  FIELDS(kind, index, x, y, order, slot, base, shutter, column, row);
};

// Where everything on the castle is. The art's exporter writes it beside the pictures, so that walls and places always agree.
struct CastleLayout {
  std::vector<CastlePlace> places;
  std::vector<CastlePart> parts;

  static CastleLayout Load();

  // In the order of their indexes.
  std::vector<CastlePlace> PlacesOf(std::string_view kind) const;

  FIELDS(places, parts);
};
