#pragma once

#include "cloud/host/ServerSide.h"

// Company for a lone player: a hundred bots with a week behind them, eight guilds of theirs with free places, and a day of play for all
// of them every day. Add it before whatever is built from the bots.
void AddBotCompany(cloud::ServerSide& side);
