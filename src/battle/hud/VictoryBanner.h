#pragma once

#include "engine/core/Component.h"

class Text;
class WaveTally;
class Widget;

// The cheer for a won wave, with what it brought. It stands over the empty field for a moment and takes no tap, so a player who is eager
// for the next wave never waits for it.
class VictoryBanner : public Component {
 public:
  static inline Ref<VictoryBanner> Instance;

  Ref<WaveTally> tally;
  Ref<Widget> banner;
  Ref<Text> wave, coins, crystals, experience;

  // Whatever comes by itself after a wave waits for this to end.
  static bool IsShowing();

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  void Show();
  void Hide();
  void CountUp(Text& label, int64_t amount, float delay);
};

VictoryBanner& AddVictoryBanner(Object& canvas);
