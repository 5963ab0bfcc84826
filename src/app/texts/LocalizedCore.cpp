#include "app/texts/LocalizedCore.h"

#include <cstdlib>

#include "app/helpers/JDebug.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"

namespace {
constexpr char kKeyLanguage[] = "LocalizedLanguage";
constexpr char kKeyLanguageSet[] = "SetLocalizedLanguage";
}  // namespace

void LocalizedCore::RefreshLocalized() {
  std::vector<DataLocalized> table;
  LogProblems(Path, FromJson(Assets::LoadJson(Path), table));
  dataLocalizedList_.clear();
  for (DataLocalized& entry : table)
    if (!dataLocalizedList_.emplace(entry.language, std::move(entry.words)).second)
      Log::Error("{}: the language {} is listed twice", Path, entry.language);
  JDebug::SetMessageColor("[Localized] RefreshLocalized ", JDebug::kCyan);
}

Language LocalizedCore::SystemLanguage() {
  // A headless run is the same on every machine.
  if (Engine::Options().headless) return Language::English;
  for (const char* variable : {"LC_ALL", "LC_MESSAGES", "LANG"}) {
    const char* value = std::getenv(variable);
    if (!value || !*value) continue;
    const std::string_view locale = value;
    return locale.starts_with("th") ? Language::Thai : locale.starts_with("pt") ? Language::Portuguese : Language::English;
  }
  return Language::English;
}

void LocalizedCore::InitLocalized(Language systemLanguage) {
  if (Preferences::GetInt(kKeyLanguageSet) == 1) {
    SetLanguage(static_cast<Language>(Preferences::GetInt(kKeyLanguage, static_cast<int>(Language::English))));
  } else {
    SetLanguage(dataLocalizedList_.contains(systemLanguage) ? systemLanguage : Language::English);
  }
}

void LocalizedCore::SetLanguage(Language language) {
  languageLocalized_ = language;
  Preferences::SetInt(kKeyLanguage, static_cast<int>(language));
  Preferences::SetInt(kKeyLanguageSet, 1);
  JDebug::SetMessageColor(fmt::format("[Localized] SetLanguage - {}", language), JDebug::kCyan);
}

std::string LocalizedCore::GetWord(const std::string& keyWord, Language language) const {
  const auto words = dataLocalizedList_.find(language);
  if (words == dataLocalizedList_.end()) return keyWord;
  const auto word = words->second.find(keyWord);
  return word == words->second.end() ? keyWord : word->second;
}

std::string ExtensionLocalized::WithoutWhiteSpace(std::string_view text) {
  std::string clean(text);
  std::erase_if(clean, [](unsigned char c) { return std::isspace(c); });
  return clean;
}

std::string ExtensionLocalized::Localized(std::string_view keyWord, bool isCleanSp) {
  return Localized(keyWord, LocalizedCore::Instance().LanguageLocalized(), isCleanSp);
}

std::string ExtensionLocalized::Localized(std::string_view keyWord, Language language, bool isCleanSp) {
  return LocalizedCore::Instance().GetWord(isCleanSp ? WithoutWhiteSpace(keyWord) : std::string(keyWord), language);
}
