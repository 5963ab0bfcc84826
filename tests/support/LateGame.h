#pragma once

#include <nlohmann/json_fwd.hpp>
#include <string>

// Plays a script, with all of the game's words, in the running game. Throws std::runtime_error with the line that went wrong.
void PlayOrThrow(const std::string& script);

// Turns the new player of a GameTest into one to whom everything is open, and saves: a full castle and town, lands, a mine, a bag that is
// nearly full, a place in the arena and a guild.
void GrowLateGame();

// Makes the player a member of a guild that lends champions, for which he has to have come far.
void JoinMossyCrown();

// Saves all that the game knows, as quitting does, and returns what the cloud then holds, without the two fields that tell the time.
nlohmann::json SaveAndReadBack();
