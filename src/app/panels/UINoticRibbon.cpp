#include "app/panels/UINoticRibbon.h"

#include "engine/tween/Tween.h"

namespace {
constexpr float kRise = 100;
constexpr float kTextMargin = 60;
constexpr float kMaxWidth = 1700;
}  // namespace

void UINoticRibbon::Open(std::string_view message, float textDelay, float fadeDelay) {
  if (!originalPosition_) {
    originalPosition_ = bg->object().localPosition;
    minWidth_ = bg->Size().x;
  }
  Close();
  bg->object().localPosition = *originalPosition_;
  text->text = message;
  bg->SetSize({std::clamp(text->PreferredSize().x + 2 * kTextMargin, minWidth_, kMaxWidth), bg->Size().y});
  myPanel->SetActive(true);
  myPanel->SetAsLastSibling();
  Tween::To(*this, bg->alpha, 0, fadeDelay).SetDelay(textDelay).InRealTime().OnComplete([this] { Close(); });
}

void UINoticRibbon::Close() {
  Tween::StopAll(*this);
  myPanel->SetActive(false);
  bg->alpha = 1;
  text->text.clear();
}

void UINoticRibbon::SetMoveUp() { bg->object().localPosition.y -= kRise; }
