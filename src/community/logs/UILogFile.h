#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"

class LogFileBase;
struct MainScene;

// The developers' window on this device's logs, from which they are shared.
class UILogFile : public UIPanelBase {
 public:
  static inline Ref<UILogFile> Instance;

  std::vector<Ref<LogFileBase>> logFileBases;

  void ShareDataFile() const;
  // When a developer deletes the player's save.
  void DeleteSaveLog() const;

  void OnCreate() override { Instance = this; }
};

// The logs, the watchdog and the senders of analytics events.
void AddLogs(const MainScene& scene);
