#pragma once

#include <optional>

#include "definitions/quests/DataQuest.h"

// How often the player can still do what such a quest asks for; none for what never runs out.
std::optional<int> ChancesLeft(QuestType type);
