#include "app/scenes/SplashScreen.h"

#include "app/helpers/JDebug.h"
#include "app/scenes/DataSceneName.h"
#include "app/scenes/GameStartControl.h"
#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"
#include "engine/ui/Text.h"
#include "player/account/AccountSetting.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/CloudControl.h"

void SplashScreen::GuestLogin() {
  loginPanel->SetActive(false);
  CloudAuthenticationControl::Instance->AuthAnonymous();
}

void SplashScreen::GoogleLogin() {
  loginPanel->SetActive(false);
  CloudAuthenticationControl::Instance->OnGoogleSignIn();
}

void SplashScreen::AddStatusText(std::string_view text) {
  statusText->text = text;
  statusText->SetVisible(true);
}

void SplashScreen::LoadMainScene() {
  if (std::exchange(isLoadScene_, true)) return;
  JDebug::SetMessage("Load Main Scene");
  AddStatusText("Load Main Scene");
  loginPanel->SetActive(false);
  loadPanel->SetActive(true);
  StartRoutine(EnterGame());
}

Routine SplashScreen::EnterGame() {
  // A load reports no more than this until it is done.
  constexpr float kBuilt = 0.9f;
  const SceneLoad load = Scenes::Load(DataSceneName::SCENE_MAIN, SceneMode::OnTop);
  while (!load.IsDone()) {
    loadSceneProgress_ = Clamp01(load.Progress() / kBuilt);
    co_await NextFrame();
  }
  ApplyDocument();
  if (!IsIntroComplete()) {
    if (GameStartControl::Instance) GameStartControl::Instance->SetObjOnStart(false);
    co_await EndOfFrame();
    Scenes::Load(DataSceneName::SCENE_INTRO, SceneMode::OnTop);
  }
  Leaving.Raise();
  Scenes::Unload(DataSceneName::SCENE_SPLASH);
}

void SplashScreen::ApplyDocument() const {
  CloudAuthenticationControl::Instance->DisplayUserID();
  isDocumentExists ? CloudControl::Instance->ApplyExistData() : CloudControl::Instance->ApplyNewData();
  CloudAuthenticationControl::Instance->UpdateUserId();
  if (AccountSetting::Instance) AccountSetting::Instance->RefreshGoogleProfile();
}
