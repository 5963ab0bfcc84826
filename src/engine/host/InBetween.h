#pragma once

#include <functional>
#include <unordered_map>

#include "engine/core/Component.h"

// The rules run sixty times a second, and a fast screen shows more pictures than that. For those, every object is put where it was on its
// way from the last tick but one to the last, and then back: the rules never notice.
class InBetween {
 public:
  // After each tick.
  void Remember();
  // With share 0 things stand as they did a tick ago, with 1 as they do now.
  void Show(float share, const std::function<void()>& draw) const;

 private:
  struct Pose {
    Vec2 position;
    float rotation;
    Vec2 scale;

    bool operator==(const Pose&) const = default;
  };
  struct Way {
    Ref<Object> object;
    Pose from, to;
  };

  void Remember(Object& object, bool isInterface);
  static void Put(Object& object, const Pose& pose);

  std::unordered_map<int, Pose> before_, now_;
  std::vector<Way> ways_;
};
