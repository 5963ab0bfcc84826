/*
 * Drives the wave bar and its labels. A battle's start sets title and fill at once, and from then
 * on the spawner's Advanced event slides the fill towards the share of the wave that has come. The
 * bar, its labels and the crown may each be unset, and are then skipped.
 */
#include "battle/hud/UIWaveBar.h"

#include "app/helpers/Extension.h"
#include "battle/waves/EnemySpawnController.h"
#include "definitions/units/DataSummonedUnit.h"
#include "definitions/waves/WavePlayListData.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

namespace {

void Write(Text* label, std::string_view text) {
  if (label) label->text = text;
}

void JumpTo(Image* bar, float fill) {
  if (!bar) return;
  // A slide still running from the last wave would overwrite the fill set below.
  Tween::StopAll(*bar);
  bar->fill = fill;
}

}  // namespace

void UIWaveBar::OnStart() { EnemySpawnController::Instance->Advanced.Add(this, &UIWaveBar::UpdateWaveBar); }

void UIWaveBar::ActiveWaveBar(bool isActive) {
  if (waveBarObject) waveBarObject->SetActive(isActive);
}

void UIWaveBar::SetWaveBar(int waveNumber, bool isReplay) { SetEmptyBar(fmt::format("{} {}", isReplay ? "REPLAY" : "WAVE", waveNumber)); }

void UIWaveBar::SetEmptyBar(std::string_view title) {
  JumpTo(imgFill, 0);
  Write(wave, title);
}

void UIWaveBar::SetWaveBar(std::string_view textSpecial) {
  JumpTo(imgFill, 1);
  Write(wave, textSpecial);
  // The home label keeps this text until it is written anew.
  Write(waveMainText, textSpecial);
}

void UIWaveBar::ShowWhetherABossComes(const WavePlayListDataType& playList) {
  // A boss entry counts only with an enemy set and an amount above zero, so one with 0 per round
  // raises no crown.
  const auto isBoss = [](const EnemySet& set) { return set.enemy && set.amountPerRound > 0 && set.enemy->unitGenre == UnitGenre::Boss; };
  const auto hasBoss = [&](const SubWaveEnemySet& subWave) { return std::ranges::any_of(subWave.enemies, isBoss); };
  if (crown) crown->SetActive(std::ranges::any_of(playList.subWaveEnemySet, hasBoss));
}

void UIWaveBar::UpdateWaveBar() {
  if (imgFill) Extension::SliderBarUpdate(*imgFill, imgFill->fill, EnemySpawnController::Instance->PercentWave());
}

void UIWaveBar::SetHomeWaveBar(std::string_view waveNumber) { Write(waveMainText, fmt::format("Wave {}", waveNumber)); }
