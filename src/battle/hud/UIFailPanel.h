#pragma once

#include <functional>

#include "app/panels/UIPanelBase.h"

class Image;
class Text;
class WaveTally;

// After a lost wave: how far the player came, what stays theirs, three things that would help, and a second try.
class UIFailPanel : public UIPanelBase {
 public:
  static inline Ref<UIFailPanel> Instance;

  Ref<WaveTally> tally;
  Ref<Text> title, summary, percent, coins, experience, castleHint, archerHint;
  Ref<Image> progress;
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
  // Back to the castle, where the button makes itself known.
  void LeadTo(Object& button);
  void LeadToHeroes();

 private:
  void Fill();
  void ShowProgress(float share);

  bool wasReplay_ = false;
  // Empty after a wave.
  std::function<void()> fightAgain_;
};

UIFailPanel& AddFailPanel(Object& canvas);
