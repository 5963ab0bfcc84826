#pragma once

#include "engine/tween/Tween.h"
#include "engine/ui/Text.h"

// Types the story's texts out, letter by letter and in real time.
class IntroTextController : public Component {
 public:
  Ref<Text> textShow;

  void SetPlayText(const std::string& text, float duration);
  void Stop() { reveal_.Stop(); }
  bool IsCompleteText() const { return isCompleteText_; }

 private:
  Tween reveal_;
  bool isCompleteText_ = false;
};
