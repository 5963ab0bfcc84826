#pragma once

#include <vector>

#include "engine/core/Component.h"

class IntroPage;
class IntroSoundController;
class IntroTextController;

// The page after the story. Touching it gives the main scene back.
class IntroLastPage : public Component {
 public:
  void OpenLastPage() { object().SetActive(true); }
  void TouchToNext();
};

// Turns the pages of the story that a new player is told. It counts as seen only when its last page has been touched.
class IntroController : public Component {
 public:
  static inline Ref<IntroController> Instance;

  std::vector<Ref<IntroPage>> introPage;
  Ref<IntroLastPage> lastPage;
  Ref<IntroTextController> textController;
  Ref<IntroSoundController> soundController;
  // The text box with its buttons, which the last page does without.
  Ref<Object> controls;
  // Shown exactly while pressing it does something.
  Ref<Object> nextBtn;
  // Seconds before a page starts.
  float delayPage = 0.7f;
  Event<int> PageStarted;

  int IndexPage() const { return indexPage_; }
  bool IsAutoText() const { return isAutoText_; }
  // Switching it on also sets a waiting page going.
  void SetAutoText(bool isAuto);

  void NextPage();
  void SkipIntro();
  // From a page that has come to its end.
  void NextPageCallback();

  void OnCreate() override;
  void OnStart() override;
  void OnDestroy() override;
  void OnLateUpdate() override { nextBtn->SetActive(CanGoOn()); }

 private:
  bool CanGoOn() const;
  void PlayNextPage();
  Routine PlayIntro(int index);

  int indexPage_ = 0;
  bool isAutoText_ = false;
  RoutineHandle myRoutine_;
};
