#pragma once

#include "definitions/abilities/SpecialAbilities.h"

// A status effect that one of the player's skills lends to the skills of a group. A unit that is set up anew has lost it.
class AddedProc {
 public:
  AddedProc(DataTypeProc proc, DataAddProcAbility::DataProcAbility reach) : proc_(proc), reach_(std::move(reach)) {}

  // Lends it or takes it back.
  void ChangeProc(bool isAdd, UnitTag lender = UnitTag::Player) const;

 private:
  DataTypeProc proc_;
  DataAddProcAbility::DataProcAbility reach_;
};
