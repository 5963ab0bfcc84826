#pragma once

#include "player/saving/IFetchData.h"

class Text;

// Tells a tester how many coins this wave and the next will bring on average. Internal-test builds only.
class UIWaveCoinReward : public FetchDataBase {
 public:
  static inline Ref<UIWaveCoinReward> Instance;

  Ref<Text> text;

  void OnCreate() override;
  void OnClodDataLoaded() override { UpdateDetail(); }

  void UpdateDetail();
};
