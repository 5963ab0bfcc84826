#pragma once

#include <string>

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class Portrait;
class Text;
class TextInput;
struct MainScene;

// The player's face, name, progress and motto; face and name also stand in the main screen's corner.
class UIPlayerProfile : public UIPanelBase {
 public:
  static inline Ref<UIPlayerProfile> Instance;

  Ref<Portrait> profileImage, profileImageMainScene;
  Ref<Text> namePlayer, namePlayerMainScene;
  Ref<Text> lvPlayer, wavePlayer;
  Ref<TextInput> inputQuote;
  Ref<ButtonDynamic> shortcut;

  void DisplayPlayerName(const std::string& nameText);
  void DisplayProfileImage(const std::string& url);

  void OnCreate() override { Instance = this; }
  void OpenPanel() override;
  void ClosePanel() override;

 private:
  std::string oldQuote_;
};

void AddProfile(const MainScene& scene);
