#include "player/account/UICloud.h"

#include "app/Theme.h"
#include "player/account/AccountSetting.h"

void UICloud::SetTextUID(std::string text) {
  text_ = std::move(text);
  Show();
}

void UICloud::SetOffline(bool isOffline) {
  isOffline_ = isOffline;
  Show();
}

void UICloud::Show() const {
  constexpr Color kOffline = Color::Hex(0xD03A3A);
  Text* line = AccountSetting::Instance ? AccountSetting::Instance->textID.Get() : nullptr;
  if (!line) return;
  line->text = text_;
  line->style.color = isOffline_ ? kOffline : Theme::kCaption.color;
}
