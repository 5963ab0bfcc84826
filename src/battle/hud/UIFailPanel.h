#pragma once

#include <array>
#include <functional>

#include "app/panels/UIPanelBase.h"

class ButtonDynamic;
class Image;
class Text;
class WaveTally;
struct Advice;

// After a lost wave: how far the player came, what stays theirs, three things that would help, and a second try.
class UIFailPanel : public UIPanelBase {
 public:
  static inline Ref<UIFailPanel> Instance;

  struct Hint {
    Ref<Image> card, icon;
    Ref<Text> what, why;
    Ref<ButtonDynamic> go;
  };

  Ref<WaveTally> tally;
  Ref<Text> title, summary, percent, coins, experience;
  Ref<Image> progress;
  std::array<Hint, 3> hints;
  // One of the two is shown.
  Ref<Object> gainsRow, noGainsNote;
  // On the main screen: where the hints lead.
  Ref<Object> castleButton, archerButton;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  void OpenPanel() override;
  void ClosePanel() override;

  // After a battle against a world boss, who has lost that share of its health.
  void OpenForBoss(const std::string& name, float hurt, std::function<void()> fightAgain);

  void TryAgain();

 private:
  void Fill();
  void ShowGains();
  void ShowProgress(float share);
  void ShowAdvice();
  void Show(const Advice& advice, const Hint& hint);

  bool wasReplay_ = false;
  // Empty after a wave.
  std::function<void()> fightAgain_;
};

UIFailPanel& AddFailPanel(Object& canvas);
