#pragma once

#include "cloud/host/Access.h"

// What a player's game may write into a guild. Members report their own battles; the master also lends champions and spends points;
// who belongs, and in which role, is changed by the server's functions alone.
cloud::WriteCheck GuildWriteCheck();
