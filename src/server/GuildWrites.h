#pragma once

#include "cloud/host/Access.h"

// What a player's game may write into a guild. Members report their own battles; the master also lends champions and spends points;
// who belongs, and in which role, is changed by the server's functions alone.
void CheckGuildWrite(const cloud::ServerContext& server, const cloud::DocumentRef& document, const cloud::Snapshot& before,
                     const cloud::Json& after);
