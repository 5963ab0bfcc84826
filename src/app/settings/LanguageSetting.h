#pragma once

#include "engine/core/Component.h"

class UIChoice;

// The language of the story and the tutorial: English, Thai or Portuguese.
class LanguageSetting : public Component {
 public:
  Ref<UIChoice> languageDropdown;

  // Shows the current language, without choosing it anew.
  void Init();
  // English for an entry that there is not.
  void ChangeLanguage(int index);

  void OnStart() override;
};
