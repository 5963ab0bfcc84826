#pragma once

#include "engine/math/Vec2.h"

struct DatatypeUnit;

// Flyers don't appear quite where they are put.
namespace ModuleSpecialUnit {

inline constexpr float FLY_HIGH = 2;

// They start up in the flying band, and a boss at its bottom.
Vec2 StartingPlace(const DatatypeUnit& unit, Vec2 spawnPoint);

}  // namespace ModuleSpecialUnit
