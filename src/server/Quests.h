#pragma once

#include "cloud/host/ServerSide.h"

// Publishes the quests of each day and week, unless a designer has done so.
void AddQuestLists(cloud::ServerSide& side);
