#pragma once

#include <string>

// The address of this player's own picture, which the device remembers.
namespace PlayerProfileUrl {

// The remembered one, or else GetURLPic.
std::string GetPlayerProfileUrl(const std::string& uid);
// Chooses the player's stock picture and remembers it.
std::string GetURLPic(const std::string& uid);

}  // namespace PlayerProfileUrl
