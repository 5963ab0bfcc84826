#include "app/story/IntroTextController.h"

void IntroTextController::SetPlayText(const std::string& text, float duration) {
  Stop();
  isCompleteText_ = false;
  textShow->text = text;
  textShow->visibleCharacters = 0;
  const auto show = [this](float count) { textShow->visibleCharacters = static_cast<int>(count); };
  reveal_ = Tween::Value(*this, 0, static_cast<float>(textShow->CharacterCount()), duration, show)
                .SetEase(Ease::Linear)
                .InRealTime()
                .OnComplete([this] { isCompleteText_ = true; });
}
