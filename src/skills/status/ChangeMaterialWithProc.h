#pragma once

#include "definitions/types/Enums.h"
#include "engine/draw/Sprite.h"

class IClone;

// How a player sees from afar what ails a unit. Each kind of status effect shows in one way: by the figure's tint and an effect round its
// body, or, if neither could tell of it, by a sign over its health bar.
namespace ChangeMaterialWithProc {

bool HasColor(ProcAttack proc);
// A kind without a colour gives the figure its own colours back.
void ChangeColorWhitProc(IClone& unit, ProcAttack proc);

// Only the art knows which kinds have one, so it need not exist.
Sprite SignOf(ProcAttack proc);

}  // namespace ChangeMaterialWithProc
