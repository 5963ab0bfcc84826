#pragma once

#include "engine/core/Component.h"

class Button;
class ButtonDynamic;
class UITeamFormat;

// One numbered formation on the panel: it shows who is in it, and when tapped offers to save into it or to load it.
class UIFormationCard : public Component {
 public:
  int index = 0;
  Ref<UITeamFormat> controller;
  Ref<Button> touch;
  Ref<Object> subPanel;  // the two buttons
  Ref<Object> hint;      // stands in their place while they are hidden
  Ref<Object> lineUp;
  Ref<ButtonDynamic> loadButton;

  void OnclickFormation();
  void ShowButtons(bool isActive);
  void ShowLineUp();

  // Both ask first. An empty formation cannot be loaded.
  void OnClickSave();
  void OnClickLoad();

 private:
  void Confirm(std::string_view title, std::string_view question, void (UIFormationCard::*action)());
  void Save();
  void Load();
};

// The formations' panel with its cards. Its rows are still to be set.
UITeamFormat& AddFormationPanel(Object& canvas);
