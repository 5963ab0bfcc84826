#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "engine/data/Actions.h"
#include "engine/data/Fields.h"

class ButtonDynamic;
class TextInput;

// Asks the player for stars: after every so many battles, at most once a season, and never again once they have answered. The count and the
// times belong to the device.
class NReview : public UIPanelBase {
 public:
  static inline Ref<NReview> Instance;
  static constexpr int kStars = 5;
  // From here on the player is sent to the store.
  static constexpr int kHappyStars = 4;

  // Battles and minutes between two prompts.
  int counterShow = 20;
  int timerShow = 90 * 24 * 60;
  int firstTimeShowSec = 120;
  // For testers: an answer is not remembered.
  bool isTest = false;

  std::vector<Ref<Object>> starList, bgObjects;
  Ref<ButtonDynamic> submitButton;
  Ref<TextInput> inputComment;

  // At the end of every normal wave.
  void ShowRateUs();
  void ForceShowRateUs();
  void RateStar(int starCount);
  void Submit();

  void ClosePanel() override;
  void OnCreate() override;

  FIELDS(counterShow, timerShow, isTest);
  ACTIONS(ForceShowRateUs);

 private:
  void ShowStars(int count);
  Routine ShowInTurn();

  int rateCount_ = 0;
  RoutineHandle waiting_;
};

NReview& AddReviewPanel(Object& canvas);
