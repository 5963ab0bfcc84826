#pragma once

#include <cstdint>
#include <string>

// All that a battle could leave behind. Take it in the prepare phase, once everything has come to rest.
struct Footprint {
  // Objects, components, routines and tweens.
  size_t living = 0;
  size_t phaseListeners = 0;
  size_t registered = 0;
  size_t pooledInUse = 0;
  int64_t heapBytes = 0;

  static Footprint Take();

  // What has grown since `before`, in words; empty if nothing has. The heap gets some room, because reused lists keep their largest size.
  std::string GrowthSince(const Footprint& before, int64_t heapAllowance) const;
};
