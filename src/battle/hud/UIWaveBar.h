#pragma once

#include <string_view>

#include "engine/core/Component.h"

class Image;
class Text;
struct WavePlayListDataType;

// Shows how many of a wave's enemies have come. It also declares the spawning finished when nearly all have, so that a large wave does not
// wait for its last stragglers.
class UIWaveBar : public Component {
 public:
  Ref<Object> waveBarObject;
  Ref<Image> imgFill;
  // At its end, when the wave has a boss.
  Ref<Object> crown;
  // Over the bar: the wave that is being fought.
  Ref<Text> wave;
  // At home: the next wave to win.
  Ref<Text> waveMainText;

  int amountEnemies = 0;
  int count = 0;
  float percentWave = 0;

  void OnDisable() override { ActiveWaveBar(false); }

  void ActiveWaveBar(bool isActive);
  void SetWaveBar(int waveNumber, int amount, bool isReplay);
  void SetWaveBar(std::string_view title, int amount);
  // For a battle without a play list: a full bar.
  void SetWaveBar(std::string_view textSpecial);
  void ShowWhetherABossComes(const WavePlayListDataType& playList);
  // One more enemy has come.
  void UpdateWaveBar();
  void SetHomeWaveBar(std::string_view waveNumber);
};
