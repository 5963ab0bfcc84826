/*
 * Hands the bot's decision to the test that fits its level, and joins several conditions into one
 * answer.
 */
#include "skills/casting/BotUtility.h"

#include <algorithm>
#include <functional>

#include "app/helpers/JMath.h"

namespace BotUtility {

bool IsExecute(IBotAble& bot, Bot levelBot) {
  switch (levelBot) {
    case Bot::Simple:
      return bot.SimpleBot();
    case Bot::Normal:
      return bot.NormalBot();
    case Bot::Expert:
      return bot.ExpertBot();
    default:
      return true;
  }
}

// At 90 all conditions must hold; at 99.7 the remainder 0.3 rounds to 0 and they are skipped.
bool CompareExecute(std::span<const bool> conditions, float percentExecute) {
  return JMath::JRoundToInt(100 - percentExecute) <= 0 || std::ranges::all_of(conditions, std::identity());
}

}  // namespace BotUtility
