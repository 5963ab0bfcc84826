#pragma once

#include <cstdint>

#include "town/equipment/EquipmentEnhancement.h"

struct Cost;

// Does the rounds between two battles that a sensible player does beyond the castle: quests, the mine, the town's buildings and the bag.
class Steward {
 public:
  // Claims what is due, and opens all chests.
  static void Collect();
  // Of the coins it spends no more than `budget`, and only on what costs no more than `dearest`.
  void Spend(int64_t budget, int dearest);

 private:
  // Counts it against the budget, if it is worth buying and can be paid.
  bool Allows(const Cost& price);
  void RaiseBuffs();
  void EnhanceWornPieces();

  int64_t budget_ = 0;
  int dearest_ = 0;
  EquipmentEnhancement smith_;
};
