#pragma once

#include <cstdint>

// Spends coins between battles through the same calls as the screens: a third of what comes in is saved up for new heroes and towers and
// for the castle levels that give them a place, and the rest goes into the lowest level that it can pay for.
class Shopper {
 public:
  void Spend();

 private:
  bool BuySomethingNew();
  bool RaiseTheLowest() const;

  int64_t savings_ = 0;
  int64_t coinsAfterSpending_ = 0;
};
