#pragma once

#include <vector>

// What one unit or castle has taken since it was last set up.
struct ModuleDamageCounter {
  std::vector<float> damageList;
  float damagedTotal = 0;

  void AddDamageValue(float value) {
    damageList.push_back(value);
    damagedTotal += value;
  }

  void Clear() {
    damageList.clear();
    damagedTotal = 0;
  }
};
