#pragma once

#include <chrono>
#include <deque>
#include <optional>
#include <string>

#include "engine/core/Component.h"

class Image;
class Text;

// The latest debug messages, newest first, in a panel that folds into a "D"; and the frame rate.
class QxDebugCanvas : public Component {
 public:
  Ref<Text> textField, fpsTextField;
  Ref<Image> backer;
  size_t maxSize = 30;
  float updateInterval = 0.5f;

  void Add(std::string value);
  void HideCanvas();
  void ShowCanvas();
  void ToggleCanvas() { isHidden_ ? ShowCanvas() : HideCanvas(); }

  // With the real time between two pictures.
  void CountFrame(float seconds);

  void OnStart() override;

 private:
  void Display();
  void OnDraw();

  std::deque<std::string> textList_;
  bool isHidden_ = true;
  float accum_ = 0;
  int frames_ = 0;
  float timeMeasured_ = 0;
  std::optional<std::chrono::steady_clock::time_point> lastPicture_;
};

QxDebugCanvas& DebugCanvasTemplate(Object& parent);
