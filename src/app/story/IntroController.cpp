#include "app/story/IntroController.h"

#include "app/Theme.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/DataSceneName.h"
#include "app/scenes/GameStartControl.h"
#include "app/story/IntroPage.h"
#include "app/story/IntroSoundController.h"
#include "app/story/IntroTextController.h"
#include "app/texts/LocalizedCore.h"
#include "engine/core/Scenes.h"

namespace {

Routine GiveMainSceneBack(Ref<GameStartControl> start) {
  SetIntroComplete(true);
  Scenes::Unload(DataSceneName::SCENE_INTRO);
  co_await EndOfFrame();
  start->SetObjOnStart(true);
}

}  // namespace

void IntroLastPage::TouchToNext() {
  JDebug::SetMessage("TouchToNext");
  // On the start control, since this page is about to go.
  if (GameStartControl* start = GameStartControl::Instance) start->StartRoutine(GiveMainSceneBack(start));
}

void IntroController::OnCreate() {
  Instance = this;
  LocalizedCore::Instance().InitLocalized();
}

void IntroController::OnDestroy() { Sprite::Release("start/story"); }

void IntroController::OnStart() {
  SetIntroComplete(false);
  for (IntroPage* page : introPage) page->LocalizedTexture();
  PlayNextPage();
}

bool IntroController::CanGoOn() const {
  return indexPage_ < std::ssize(introPage) && introPage[indexPage_]->IsWaiting() && textController->IsCompleteText();
}

void IntroController::NextPage() {
  if (CanGoOn()) introPage[indexPage_]->ClickNextText();
}

void IntroController::SetAutoText(bool isAuto) {
  isAutoText_ = isAuto;
  if (isAuto) NextPage();
}

void IntroController::NextPageCallback() {
  ++indexPage_;
  PlayNextPage();
}

void IntroController::SkipIntro() {
  textController->Stop();
  for (IntroPage* page : introPage) page->StopAnimation();
  indexPage_ = static_cast<int>(introPage.size());
  PlayNextPage();
  soundController->SkipIntro();
}

void IntroController::PlayNextPage() {
  myRoutine_.Stop();
  if (indexPage_ < std::ssize(introPage)) {
    myRoutine_ = StartRoutine(PlayIntro(indexPage_));
  } else {
    controls->SetActive(false);
    lastPage->OpenLastPage();
  }
}

Routine IntroController::PlayIntro(int index) {
  co_await Seconds(delayPage);
  introPage[index]->PlayAnimation();
  PageStarted.Raise(index);
  // The new page fades in over the old one.
  co_await Seconds(Theme::kFadeSeconds);
  if (index > 0) introPage[index - 1]->StopAnimation();
}
