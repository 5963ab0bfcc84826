#pragma once

#include <string>

#include "definitions/types/Stats2Chanel.h"

class DataAbility;

// What an ability does, in a sentence or two for someone who has never played: "Hits up to 5 foes for 440. Slows by 30% for 3 s."
// Empty for a kind that only its designer's own line can explain. A building does some of them in another way than a fighter.
std::string AbilityInWords(const DataAbility& ability, Stats2Chanel unitDamage, int level = 1, bool isOnBuilding = false);
