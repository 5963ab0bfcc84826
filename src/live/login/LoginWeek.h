#pragma once

#include <string>
#include <vector>

#include "cloud/Snapshot.h"
#include "definitions/items/ItemPack.h"
#include "engine/data/DateTime.h"
#include "engine/data/Enum.h"

struct FB_DailyRewardClaim;

// The weeks of login gifts as the cloud tells them to every player, and the arithmetic of claiming them.

inline constexpr int kDaysOfGifts = 7;
inline const cloud::DocumentRef kDailyRewardDocument{"dailyReward", "dailyReward"};

ENUM(RewardType, Coin, Crystal, AutoBattle, ChestS, ChestA, ChestB, ChestC, ChestD, ShardS, ShardA, ShardB, ShardC, ShardD);

struct FB_CustomReward {
  // The name of a RewardType.
  std::string RewardType;
  // Coin: a percent of a wave's coins. AutoBattle: minutes.
  int Amount = 0;
  // The card is covered until its day has come.
  bool IsHideReward = false;

  FIELDS(RewardType, Amount, IsHideReward);
};

struct FB_DailyRewardWeek {
  DateTime RewardStartDate;
  std::vector<FB_CustomReward> CustomRewardContainers;

  DateTime End() const { return RewardStartDate + std::chrono::days(kDaysOfGifts); }
  bool Includes(DateTime time) const { return RewardStartDate <= time && time < End(); }

  FIELDS(RewardStartDate, CustomRewardContainers);
};

struct FB_DailyRewardCollection {
  std::vector<FB_DailyRewardWeek> CustomRewardWeekContainers;

  // The first that has begun and not ended.
  const FB_DailyRewardWeek* WeekAt(DateTime now) const;

  FIELDS(CustomRewardWeekContainers);
};

// A day's gift as a designer writes it.
struct CustomReward {
  RewardType rewardType = RewardType::Coin;
  int amount = 0;
  bool isHideReward = false;

  FIELDS(rewardType, amount, isHideReward);
};

std::vector<FB_CustomReward> ToCloudLines(const std::vector<CustomReward>& gifts);
// What is given in a week that no designer has filled.
std::vector<CustomReward> StandardGifts();

// One for each card. A week ends early at a line that names no known gift.
std::vector<ItemPack> GiftsOf(const FB_DailyRewardWeek& week);

// Where a player stands in a week.
struct LoginStanding {
  // The cards taken so far, which is also the index of the next.
  int claimed = 0;
  // When the next can be taken; the week's end if there is none left in it.
  DateTime nextClaim;
  bool canClaim = false;
  // Today included.
  int daysLeft = 0;
  // The cards that can no longer be reached by coming every day.
  int missed = 0;
};

LoginStanding StandingIn(const FB_DailyRewardWeek& week, const FB_DailyRewardClaim& claim, DateTime now);
