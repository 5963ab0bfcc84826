#include "app/settings/LanguageSetting.h"

#include "app/texts/LocalizedCore.h"
#include "app/widgets/UIChoice.h"

namespace {
constexpr std::array kLanguages{Language::English, Language::Thai, Language::Portuguese};
}

void LanguageSetting::OnStart() { languageDropdown->onChanged.Add(this, &LanguageSetting::ChangeLanguage); }

void LanguageSetting::Init() {
  const auto current = std::ranges::find(kLanguages, LocalizedCore::Instance().LanguageLocalized());
  languageDropdown->SetValueSilently(current == kLanguages.end() ? 0 : static_cast<int>(current - kLanguages.begin()));
}

void LanguageSetting::ChangeLanguage(int index) {
  LocalizedCore::Instance().SetLanguage(index >= 0 && index < std::ssize(kLanguages) ? kLanguages[index] : Language::English);
}
