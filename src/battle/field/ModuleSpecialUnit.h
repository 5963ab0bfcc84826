#pragma once

#include "engine/math/Vec2.h"

struct DatatypeUnit;

// Units that don't appear quite where they are put.
namespace ModuleSpecialUnit {

inline constexpr float FLY_HIGH = 2;

// Flyers start up in the flying band, walls a little ahead.
Vec2 StartingPlace(const DatatypeUnit& unit, Vec2 spawnPoint);
// For a figure that is not drawn round its feet.
Vec2 FigureOffset(const DatatypeUnit& unit);

}  // namespace ModuleSpecialUnit
