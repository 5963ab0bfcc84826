#include "live/login/LoginWeek.h"

#include <algorithm>

#include "engine/data/StoredDate.h"
#include "player/document/CloudRecords.h"

const FB_DailyRewardWeek* FB_DailyRewardCollection::WeekAt(DateTime now) const {
  for (const FB_DailyRewardWeek& week : CustomRewardWeekContainers)
    if (week.Includes(now)) return &week;
  return nullptr;
}

std::vector<FB_CustomReward> ToCloudLines(const std::vector<CustomReward>& gifts) {
  std::vector<FB_CustomReward> lines;
  for (const CustomReward& gift : gifts) lines.push_back({EnumName(gift.rewardType), gift.amount, gift.isHideReward});
  return lines;
}

std::vector<CustomReward> StandardGifts() {
  using enum RewardType;
  return {{Coin, 100}, {Crystal, 10}, {AutoBattle, 30}, {ShardC, 50}, {ChestC, 1}, {Crystal, 20}, {ChestA, 1, true}};
}

std::vector<ItemPack> GiftsOf(const FB_DailyRewardWeek& week) {
  std::vector<ItemPack> gifts;
  for (const FB_CustomReward& line : week.CustomRewardContainers) {
    const std::optional<RewardType> type = ParseEnum<RewardType>(line.RewardType);
    if (!type || gifts.size() == kDaysOfGifts) break;
    // All but the coins have the same name as their kind of item.
    const ItemShortcut kind = type == RewardType::Coin ? ItemShortcut::CoinValue : ParseEnum<ItemShortcut>(line.RewardType).value();
    gifts.push_back({kind, "", line.Amount});
  }
  return gifts;
}

LoginStanding StandingIn(const FB_DailyRewardWeek& week, const FB_DailyRewardClaim& claim, DateTime now) {
  const int cards = static_cast<int>(GiftsOf(week).size());
  const bool isNewWeek = claim.claimStack == 0 || !week.Includes(claim.lastClaim);
  const auto daysFrom = [&](DateTime time) { return static_cast<int>(std::chrono::ceil<std::chrono::days>(week.End() - time).count()); };
  LoginStanding standing;
  standing.claimed = isNewWeek ? 0 : std::clamp(claim.claimStack, 0, cards);
  // A claim dated to a later day, by a clock that was wrong, may have been made on any. Then there has been one card for each day so far.
  const bool isDated = !isNewWeek && claim.lastClaim.Date() <= now + kClocksDiffer;
  const DateTime nextDay =
      isDated ? claim.lastClaim.Date() + std::chrono::days(1) : week.RewardStartDate.Date() + std::chrono::days(standing.claimed);
  standing.nextClaim = standing.claimed < cards ? std::min(nextDay, week.End()) : week.End();
  standing.canClaim = standing.nextClaim <= now;
  standing.daysLeft = daysFrom(now);
  standing.missed = std::max(cards - standing.claimed - daysFrom(std::max(standing.nextClaim, now)), 0);
  return standing;
}
