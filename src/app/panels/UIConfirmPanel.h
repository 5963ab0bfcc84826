#pragma once

#include <string_view>

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class Sound;
class Text;
struct UISound;

// The game's one dialog: a question with Yes and No, or a notice with OK. A new one replaces the one that is showing, and the back key
// closes it without running any action.
class UIConfirmPanel : public UIPanelBase {
 public:
  using Action = std::function<void()>;

  Ref<Text> titleMPText;
  Ref<Text> detailMPText;
  Ref<ButtonDynamic> yesButton;
  Ref<ButtonDynamic> noButton;
  Ref<ButtonDynamic> okButton;
  // After the texts and buttons have been set, for the window to fit itself to them.
  Event<> Filled;
  // While set, the dialog can be neither closed nor replaced.
  bool isLocked = false;

  // These two leave it to the actions to close the dialog.
  void SetConfirmPanel(std::string_view title, std::string_view detail, Action actionYes, Action actionNo);
  void SetConfirmPanel(std::string_view title, std::string_view detail, Action actionOk);
  // The question that most callers have: either answer closes it, and Yes then runs the action, unless its owner has gone meanwhile.
  void SetConfirmPanel(const Tracked* owner, std::string_view title, std::string_view detail, Action actionYes);
  // OK closes it.
  void SetConfirmPanel(std::string_view title, std::string_view detail);

  void ClosePanel() override;

 private:
  void Bind(ButtonDynamic& button, Action action, Sound UISound::* sound);
  void Show(std::string_view title, std::string_view detail, bool isQuestion);
};

UIConfirmPanel& AddConfirmPanel(Object& canvas);
