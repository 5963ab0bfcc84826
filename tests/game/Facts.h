#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

// What the castle and the town are and can do at this moment, in numbers that a restart must not change: who stands where and how
// strong, which places are open, what abilities cost, what the town has built and how fast a battle may go.
nlohmann::json Facts();

// The same in the first frame of a battle, which it gives up at once.
nlohmann::json FactsOfABattle();

// In lines of "place: before -> after"; empty when they are the same.
std::string Difference(const nlohmann::json& before, const nlohmann::json& after);
