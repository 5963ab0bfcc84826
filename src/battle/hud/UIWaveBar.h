#pragma once

#include <string_view>

#include "engine/core/Component.h"

class Image;
class Text;
struct WavePlayListDataType;

// Shows how many of a wave's enemies have come.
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

  void OnStart() override;
  void OnDisable() override { ActiveWaveBar(false); }

  void ActiveWaveBar(bool isActive);
  // These two empty the bar.
  void SetWaveBar(int waveNumber, bool isReplay);
  void SetEmptyBar(std::string_view title);
  // For a battle without a play list: a full bar.
  void SetWaveBar(std::string_view textSpecial);
  void ShowWhetherABossComes(const WavePlayListDataType& playList);
  void SetHomeWaveBar(std::string_view waveNumber);

 private:
  void UpdateWaveBar();
};
