#pragma once

#include "cloud/host/ServerSide.h"

// Keeps login gifts published for seven days ahead, around the weeks that designers have filled.
void AddLoginWeeks(cloud::ServerSide& side);
