#pragma once

#include "engine/core/Component.h"
#include "engine/tween/Tween.h"
#include "live/tutorial/NavigatorStep.h"

class ButtonDynamic;
class Image;
class SkeletonGraphic;
class Text;
class Widget;

// The gate guard and his speech, in a corner of the screen. It is no window: it lies on no stack, and has no shade of its own.
class UINavigatorPanel : public Component {
 public:
  Ref<Widget> myPanel, guard;
  Ref<SkeletonGraphic> stranger;
  Ref<Image> body, arm, nameCloth;
  Ref<Text> headName, detail;
  Ref<ButtonDynamic> nextBtn, skipBtn;

  // Types the text out, in real time.
  void Say(const std::string& text, NavigatorLine::Corner corner, bool isStranger);
  bool IsTyping() const { return typing_.IsRunning(); }
  void FinishTyping();
  void ManualSetBtnVisible(bool isLast, bool isNext, bool isSkip);
  void ClosePanel();

  void OnUpdate() override;

 private:
  Tween typing_;
  NavigatorLine::Corner corner_ = NavigatorLine::Corner::BottomRight;
};

UINavigatorPanel& AddNavigatorPanel(Object& canvas);
