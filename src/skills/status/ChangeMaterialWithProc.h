#pragma once

#include "definitions/types/Enums.h"

class IClone;

// The tint by which a player sees from afar what ails a unit.
namespace ChangeMaterialWithProc {

bool HasColor(ProcAttack proc);
// A kind without a colour gives the figure its own colours back.
void ChangeColorWhitProc(IClone& unit, ProcAttack proc);

}  // namespace ChangeMaterialWithProc
