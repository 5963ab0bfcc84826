#pragma once

#include "cloud/host/ServerSide.h"

// Counts what the text tells, for whoever calls.
using CountBattle = std::function<void(const cloud::ServerContext& server, const std::string& text)>;

// A function to which games report their battles, as "text|date". They repeat a report until they have an answer, so the same date counts
// once. Nobody can check that a battle has taken place, but a player's reports count no faster than anybody could fight.
cloud::ServerFunction BattleReport(std::string name, CountBattle count);
