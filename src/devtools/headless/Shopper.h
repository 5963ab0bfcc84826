#pragma once

#include <cstdint>

// Spends on the castle between battles, through the same calls as the screens. A third of the coins that come in is saved up for new
// fighters, banners and flags and for the castle levels that give them a place; the rest goes into the lowest level that it can pay for.
// Crystals go into promotions.
class Shopper {
 public:
  // Call first: sets the third aside, and tells what is left for everything else.
  int64_t Budget();
  void Spend();

  // What a hero's next level costs, at most: the measure of what else is worth its coins.
  static int PriceOfALevel();

 private:
  bool BuySomethingNew();
  bool RaiseTheLowest() const;

  int64_t savings_ = 0;
  int64_t coinsCounted_ = 0;
};
