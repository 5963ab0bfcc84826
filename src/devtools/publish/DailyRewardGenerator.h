#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "live/login/LoginWeek.h"

struct DailyRewardWeek {
  // The start, in UTC.
  std::string dateTimeString;
  std::vector<CustomReward> customRewardContainers;

  FIELDS(dateTimeString, customRewardContainers);
};

// Publishes a designer's weeks of login gifts, or changes the gifts of those that are published.
class DailyRewardGenerator : public Component {
 public:
  std::vector<DailyRewardWeek> customRewardWeekContainers{{DateTime::UtcNow().Date().ToIsoText(), StandardGifts()}};
  // With one, ChangeReward changes only the published week of that index.
  std::optional<DailyRewardWeek> customRewardWeekSelected;
  int selectedWeek = 0;
  // Writes to a document that no game reads.
  bool isTest = false;

  void GenerateRewardWeek() const;
  // The start dates stay.
  void ChangeReward();

  FIELDS(customRewardWeekContainers, customRewardWeekSelected, selectedWeek, isTest);
  ACTIONS(GenerateRewardWeek, ChangeReward);

 private:
  cloud::DocumentRef Document() const;
  bool ReplaceGifts(std::vector<FB_DailyRewardWeek>& weeks) const;
};
