#include "community/profile/PlayerAvatarPic.h"

#include <fmt/format.h>

#include <array>
#include <set>

#include "engine/math/Random.h"

namespace PlayerAvatarPic {

std::string URLProfile(int index) { return fmt::format("Avatar/avatar%20{:02}.jpg", index + 1); }

std::string GetRandomAvatar(int index) { return fmt::format("AvatarRandom/{}.jpg", index); }

std::string AvatarOf(std::string_view uid) { return URLProfile(Random(TextHash(uid)).Range(0, kAvatars)); }

bool IsInStorage(std::string_view address) {
  static const auto stored = [] {
    std::set<std::string, std::less<>> addresses;
    for (int index = 0; index < kAvatars; ++index) addresses.insert(URLProfile(index));
    for (int index = 1; index <= kBotAvatars; ++index) addresses.insert(GetRandomAvatar(index));
    return addresses;
  }();
  return stored.contains(address);
}

std::string StoredOrOwn(const std::string& address, std::string_view uid) { return IsInStorage(address) ? address : AvatarOf(uid); }

int32_t TextHash(std::string_view text) {
  std::array<uint32_t, 2> halves{5381, 5381};
  for (size_t at = 0; at < text.size() && text[at] != 0; ++at) halves[at % 2] = halves[at % 2] * 33 ^ static_cast<unsigned char>(text[at]);
  return static_cast<int32_t>(halves[0] + halves[1] * 1566083941u);
}

}  // namespace PlayerAvatarPic
