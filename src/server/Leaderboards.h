#pragma once

#include "cloud/host/ServerSide.h"

// The players' two boards, the turn of the week, and the first reward tables. The server pays nothing: games claim.
void AddLeaderboards(cloud::ServerSide& side);
