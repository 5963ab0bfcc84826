#pragma once

#include <span>

#include "app/panels/UIPanelBase.h"
#include "definitions/items/ItemPack.h"

class Text;
struct DataRewardLeaderboardWeekly;

// Shows what a week's rank has just brought, and stamps it.
class UIRewardClaimed : public UIPanelBase {
 public:
  static inline Ref<UIRewardClaimed> Instance;

  Ref<Text> rankText;
  Ref<Object> itemSlots;
  Ref<Object> stamp;

  void OpenReward(std::span<const ItemPack> items, int rank);

  void OnCreate() override { Instance = this; }
};

void AddRewardClaimed(Object& canvas);

std::vector<ItemPack> PacksOf(const DataRewardLeaderboardWeekly& row);
