#pragma once

#include "community/rewards/WeeklyClaim.h"
#include "engine/ui/Box.h"

class ButtonDynamic;
class Text;
class UIListView;

// A board's reward table, with last week's row marked and the button that claims it.
class UIRewardWeeklyLeaderboard : public Component {
 public:
  Ref<UIListView> rows;
  Ref<ButtonDynamic> claimButton;
  // In the button's place while there is nothing to claim.
  Ref<Text> note;

  void SetReward(const WeeklyClaim& claim);
};

// For the right side of a large window.
UIRewardWeeklyLeaderboard& AddRewardWeeklyLeaderboard(Object& page);
