#pragma once

#include "app/helpers/TryCatch.h"

// Whatever goes wrong on a bullet's way or in its target, the bullet has to get back to its pool.
bool GuardFlight(std::string_view tag, auto&& step) { return TryCatch(tag, "Projectile : ?? ", step); }
