#include "community/Bots.h"

#include <fmt/format.h>

#include <array>

#include "community/profile/PlayerAvatarPic.h"

namespace Bots {

std::string BotIDDocument(int index) { return fmt::format("@@{}@@", index + 1000); }

bool IsBot(std::string_view userId) { return userId.starts_with(kIdStart); }

BotName StockName(int index) {
  constexpr std::array kFirst = {"Alwin", "Bryn", "Cedra", "Dorn", "Elsin", "Faro",   "Greta", "Hale",   "Isolde", "Jorik",
                                 "Kessa", "Lorn", "Maren", "Noll", "Orla",  "Perrin", "Quill", "Rhosyn", "Sorrel", "Tamsin"};
  constexpr std::array kLast = {"Ashford", "Briar", "Holt", "Marsh", "Stone"};
  // A stride that visits every pair once, so that neighbours on a board are not namesakes.
  const size_t pair = static_cast<size_t>(index) * 47 % (kFirst.size() * kLast.size());
  return {fmt::format("{} {}", kFirst[pair % kFirst.size()], kLast[pair / kFirst.size()]), fmt::format("bot{}@keepward.local", index + 1)};
}

FB_SaveData FakeData(const BotName& bot, int wave, int index, DateTime now) {
  FB_SaveData save;
  save.PlayerName = bot.fullName;
  save.Wave = wave;
  save.GoogleSignIn = {bot.fullName, BotIDDocument(index), bot.email, PlayerAvatarPic::GetRandomAvatar(index + 1)};
  save.WP_LastReset = now;
  return save;
}

std::optional<int> ConfigData(FB_SaveData& bot, const Pace& pace, Random& random) {
  if (random.Range(0, 100) < pace.percentBotLazy) return std::nullopt;
  const int gain = random.Range(pace.minWave, pace.maxWave);
  bot.Wave = std::max(bot.Wave + gain, 1);
  bot.WaveProgression += std::max(gain, 0);
  return gain;
}

}  // namespace Bots
