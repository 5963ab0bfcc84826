#pragma once

#include <optional>

#include "engine/core/Component.h"
#include "engine/data/Enum.h"

ENUM(Priority, Normal, Major, Minor);

// Counts what the player does between saves, and saves after something that matters or when a busy visit to the menus ends.
class PlayerActivityCount : public Component {
 public:
  static inline Ref<PlayerActivityCount> Instance;

  int activityCount = 0;
  int normalSaveRate = 5;

  // Both do nothing without an Instance.
  static void AddActivity(Priority priority);
  static void Save();
  // When the last open panel has been closed.
  void OnZeroPanelOpen();

  // Minutes since the last save, by the device's clock (answered at once) or by the trusted one. Nothing when that cannot be told.
  void CheckOfflineTime(bool isLocalTime, std::function<void(std::optional<double> minutes)> answer) const;

  void OnCreate() override { Instance = this; }
};
