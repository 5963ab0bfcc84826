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

  // In the player's browser; http and https only. A run without a window only notes it in the log.
  static void OpenWebPage(const std::string& url);
};
