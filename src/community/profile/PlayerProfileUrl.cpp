#include "community/profile/PlayerProfileUrl.h"

#include "community/profile/PlayerAvatarPic.h"
#include "engine/data/SaveFile.h"

namespace PlayerProfileUrl {
namespace {

constexpr std::string_view kKey = "profileImageUrl";

}  // namespace

std::string GetPlayerProfileUrl(const std::string& uid) {
  const auto stored = SaveFile::Default().Get<std::string>(kKey);
  return stored.empty() ? GetURLPic(uid) : stored;
}

std::string GetURLPic(const std::string& uid) {
  const std::string address = PlayerAvatarPic::AvatarOf(uid);
  SaveFile::Default().Set(kKey, address);
  return address;
}

}  // namespace PlayerProfileUrl
