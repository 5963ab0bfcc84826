#pragma once

#include "cloud/host/Access.h"

// What a player's game may write into a guild: its master lends champions and spends points. Who belongs, and what their battles bring, is
// changed by the server's functions alone.
cloud::WriteCheck GuildWriteCheck();
