#pragma once

#include <string_view>

namespace PlayerHistory {

// A line on what the player did, for the balancing history and the player's log file. Neither is kept yet.
inline void Note(std::string_view /*line*/) {}

}  // namespace PlayerHistory
