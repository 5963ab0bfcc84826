#pragma once

#include <string>
#include <string_view>

#include "engine/core/Component.h"

struct FB_CovenPlaceContainer;

// How many of each monster the player has beaten, whether the Coven Place stands or not.
class CountUnitKill : public Component {
 public:
  static inline Ref<CountUnitKill> Instance;

  void OnCreate() override { Instance = this; }

  // Anything but an enemy's id is passed over.
  void UnitCount(std::string_view unitID);

  static int FindKillCount(std::string_view unitID);
  // In the document, so don't keep it. The first gives null when there is none, the second makes one.
  static FB_CovenPlaceContainer* FindCovenPlaceContainerByID(std::string_view enemyId);
  static FB_CovenPlaceContainer& RecordOf(const std::string& enemyId);
};
