#include "app/story/IntroSoundController.h"

#include "app/helpers/JDebug.h"

namespace {

constexpr char kTheme[] = "music/story";
constexpr char kHorn[] = "battle-start";
constexpr int kCallToArmsPage = 3;

struct Cue {
  int page;
  int text;
  const char* sound;
};
constexpr Cue kEffects[] = {{0, 0, "heal"}, {1, 0, "boss"}, {1, 1, "wind"}, {2, 0, "holy"}};

}  // namespace

void IntroSoundController::PlaySoundOnState(int page, int index) {
  JDebug::SetMessage(fmt::format("PlaySoundOnState {} , {}", page, index));
  if (page == 0 && index == 0) audioSourceBg->GoOnWith(Sound(kTheme));
  if (page == kCallToArmsPage && index == 0) audioSourceBg->PlayOneShot(Sound(kHorn));
  for (const Cue& cue : kEffects)
    if (cue.page == page && cue.text == index) audioSourceEffect->PlayOneShot(Sound(cue.sound));
}

void IntroSoundController::SkipIntro() {
  audioSourceEffect->Stop();
  audioSourceBg->PlayOneShot(Sound(kHorn));
}
