#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The addresses of the players' pictures. They are relative to the cloud's picture storage, so that they hold wherever the cloud moves.
namespace PlayerAvatarPic {

inline constexpr int kAvatars = 20;
inline constexpr int kBotAvatars = 100;

// From 0.
std::string URLProfile(int index);
// A bot's picture, from 1.
std::string GetRandomAvatar(int index);
// The same for one player on every device, and on the server.
std::string AvatarOf(std::string_view uid);
// Other players write addresses, and any but these could lead the game to a host of their choice.
bool IsInStorage(std::string_view address);
// The address that a player has given if it is one of these, else AvatarOf.
std::string StoredOrOwn(const std::string& address, std::string_view uid);

// Must never change, or every player gets another face.
int32_t TextHash(std::string_view text);

}  // namespace PlayerAvatarPic
