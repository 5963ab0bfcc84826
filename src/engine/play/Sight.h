#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/ui/InterfacePass.h"

// What a player would find on the screen at this moment, by the names and texts that plays use.
class Sight {
 public:
  bool Shows(const std::string& thing) const { return !Find(thing).empty(); }
  // A point of the screen at which a tap would reach it; the topmost, if there are several.
  std::optional<Vec2> PointOf(const std::string& thing) const;
  // For the message of a failure: why there is no such point.
  std::string WhyNot(const std::string& thing) const;
  // The texts that are on the screen, for the same.
  std::string Describe() const;

 private:
  struct Found {
    const Component* component;
    Rect area;
  };

  std::vector<Found> Find(const std::string& thing) const;
  // What would get the tap instead; empty if it arrives.
  std::string ObstacleAt(const Found& found, Vec2 point) const;

  InterfacePass interface_;
};
