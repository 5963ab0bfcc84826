#pragma once

#include "engine/math/Random.h"
#include "player/document/FB_SaveData.h"

// Made-up players, who keep a lone player company on the boards, in guilds and in the arena. They have documents like a player's, in a
// collection of their own. The server and the developers' tools both make and advance them with these functions.
namespace Bots {

inline constexpr char kCollection[] = "bot_ranking";
inline constexpr int kCount = 100;
inline constexpr std::string_view kIdStart = "@@";

struct BotName {
  std::string fullName;
  std::string email;
};

// How a bot plays in a day.
struct Pace {
  int minWave = 0;
  int maxWave = 0;  // Not reached.
  int percentBotLazy = 10;
};

// "@@1000@@" for the first.
std::string BotIDDocument(int index);
bool IsBot(std::string_view userId);
// The game's own names, for an index below kCount.
BotName StockName(int index);

FB_SaveData FakeData(const BotName& bot, int wave, int index, DateTime now);
// Lets it play, and gives the waves that it has gained; none when it was lazy.
std::optional<int> ConfigData(FB_SaveData& bot, const Pace& pace, Random& random);

}  // namespace Bots
