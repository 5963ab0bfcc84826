#include "app/scenes/GameStartControl.h"

#include "app/Upstairs.h"
#include "app/helpers/JDebug.h"
#include "app/sound/SoundControl.h"
#include "engine/data/Preferences.h"

namespace {
constexpr char kIntroKey[] = "IsIntroComplete";
}

bool IsIntroComplete() { return Preferences::GetInt(kIntroKey) == 1; }

void SetIntroComplete(bool complete) { Preferences::SetInt(kIntroKey, complete); }

void GameStartControl::SetObjOnStart(bool value) {
  for (Object* closed : closeObjOnIntroList)
    if (closed) closed->SetActive(value);
  if (!value) return;
  if (!IsIntroComplete()) return JDebug::SetMessageColor("IsIntroComplete ? False", JDebug::kYellow);
  Upstairs::OfferTutorial(PhaseNavigator::Welcome, 1);
  SoundControl::GoOnWithMusic(&BgMusicSound::prepareSound);
}
