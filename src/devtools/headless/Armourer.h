#pragma once

#include "devtools/headless/Purse.h"
#include "town/equipment/EquipmentEnhancement.h"

// The headless player's errands in the bag, at the forge and on the black market.
class Armourer {
 public:
  // Opens all chests and hands out the best pieces. The rest is broken while shards of its tier are short, and else sold.
  static void SortOutTheBag();

  void Look(Offers& offers);

 private:
  void OfferEnhancements(Offers& offers);

  EquipmentEnhancement smith_;
};
