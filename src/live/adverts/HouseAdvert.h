#pragma once

#include "app/panels/UIPanelBase.h"
#include "engine/tween/Tween.h"
#include "live/adverts/Adverts.h"

class Image;
class Text;

// Stands in for an advertising network: a few seconds of a poster for one of the town's trades. Closing it early earns nothing.
class HouseAdvert : public UIPanelBase, public Adverts {
 public:
  static constexpr float kSeconds = 5;

  Ref<Object> stage;
  Ref<Image> product, progress;
  Ref<Text> headline, slogan, countdown;

  State VideoState() const override { return state_; }
  void Load() override;
  void Show() override;

  void ClosePanel() override;

 private:
  Routine FinishLoading();
  void ShowTime(float secondsLeft);

  State state_ = State::Empty;
  size_t nextPoster_ = 0;
  Tween playing_;
};

HouseAdvert& AddHouseAdvert(Object& canvas);
