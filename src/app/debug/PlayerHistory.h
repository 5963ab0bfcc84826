#pragma once

#include <string_view>

// For the balancing history and the player's log files, as far as those are switched on (see community/logs/).
namespace PlayerHistory {

// A line on what the player did.
void Note(std::string_view line);
void WaveStarted(int wave);
// When a battle of any kind is settled, before the phase changes.
void WaveEnded();

}  // namespace PlayerHistory
