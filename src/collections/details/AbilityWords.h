#pragma once

#include <string>

class DataAbility;
struct UnitNumbers;

// What an ability does, in a sentence or two for someone who has never played: "Hits up to 5 foes for 440. Slows by 30% for 3 s."
// Empty for a kind that only its designer's own line can explain. A building does some of them in another way than a fighter.
std::string AbilityInWords(const DataAbility& ability, const UnitNumbers& owner, bool isOnBuilding = false);
