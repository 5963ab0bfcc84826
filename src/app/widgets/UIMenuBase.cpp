#include "app/widgets/UIMenuBase.h"

#include "app/texts/ExtensionDescription.h"
#include "engine/ui/Text.h"

void UIMenuBase::OverwriteNameCard(bool isUsed, std::string_view text) {
  if (!text.empty()) SetNameText(text);
  SetUseText(isUsed ? "E" : "");
}

void UIMenuBase::SetNameText(std::string_view text) { ExtensionDescription::SetStringTextUI(name_tmp, text); }

void UIMenuBase::SetUseText(std::string_view text) { ExtensionDescription::SetStringTextUI(used_tmp, text); }
