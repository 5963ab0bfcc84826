#pragma once

#include "engine/core/Component.h"

class ButtonDynamic;
class Text;

// What the won lands pay by the minute, and the button that collects what has come together. Hidden while they pay nothing.
class UICollectCurrencyTime : public Component {
 public:
  Ref<Object> myPanel;
  Ref<Text> rateText;
  Ref<ButtonDynamic> btn;

  void OnStart() override;

 private:
  Routine FollowTheClock();
  void Refresh();
  void Collect();
};

void AddLandIncome(Object& parent);
