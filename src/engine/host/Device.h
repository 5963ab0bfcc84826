#pragma once

#include <string>

// What the game may ask of the machine it runs on.
class Device {
 public:
  static std::string Name();
  static std::string System();
  // Empty or 0 where the system does not tell; the graphics driver also while nothing is drawn.
  static std::string ProcessorName();
  static int ProcessorMegahertz();
  static std::string GraphicsDriver();
  static int ProcessorCount();
  static int MemoryMegabytes();
  // Made up at the first call and kept in the data folder: it tells devices apart and nothing about them.
  static std::string Id();
  // Whether any network is up. A cheap local answer, not a promise that a server can be reached.
  static bool IsOnline();

  // In the player's browser; http and https only. A run without a window only notes it in the log.
  static void OpenWebPage(const std::string& url);
};
