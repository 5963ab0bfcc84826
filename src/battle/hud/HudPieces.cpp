#include "battle/hud/HudPieces.h"

#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/phases/GameState.h"
#include "engine/draw/Camera.h"
#include "engine/tween/Tween.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

class Milestone : public Image {
 public:
  Milestone(Image& bar, float share) : bar_(&bar), share_(share) {}
  void Arrange() override { sprite = bar_->fill >= share_ ? passed_ : ahead_; }

 private:
  Ref<Image> bar_;
  float share_;
  Sprite ahead_{"hud/milestone"}, passed_{"hud/milestone-passed"};
};

class GainFlash : public Component {
 public:
  GainFlash(Text& label, CostType type) : label_(&label), type_(type) {}

  void OnStart() override {
    if (!CurrencyStorages::Instance) return;
    CurrencyStorages::Instance->Received.Add(this, [this](CostType type, std::int64_t /*amount*/) {
      if (type == type_) Flash();
    });
  }

 private:
  void Flash() {
    Tween::StopAll(*this);
    label_->alpha = 1;
    object().localScale = {1.35f, 1.35f};
    Tween::To(*this, object().localScale, {1, 1}, 0.15f).InRealTime();
    Tween::To(*this, label_->alpha, 0, 0.25f).SetDelay(0.9f).InRealTime();
  }

  Ref<Text> label_;
  CostType type_;
};

class LevelCheer : public Component {
 public:
  explicit LevelCheer(Image& rays) : rays_(&rays) {}

  void OnStart() override {
    if (!CurrencyStorages::Instance) return;
    CurrencyStorages::Instance->Changed.Add(this, [this] {
      const int level = CurrencyStorages::Instance->Level();
      // Outside a battle the level changes only because a document has been loaded.
      if (std::exchange(level_, level) < level && GameState::IsPlaying()) Cheer();
    });
    level_ = CurrencyStorages::Instance->Level();
  }

 private:
  void Cheer() {
    constexpr float kSeconds = 1.6f;
    IfPresent(&SoundControl::PlayJingle, Sound("level-up"));
    Tween::StopAll(object());
    Tween::PunchScale(object(), {0.5f, 0.5f}, kSeconds / 2, 4, 0.3f).InRealTime();
    Tween::Value(object(), 0, 1, kSeconds,
                 [this](float share) {
                   rays_->alpha = Clamp01(3 * (1 - share));
                   rays_->object().localRotation = 60 * share;
                 })
        .SetEase(Ease::Linear)
        .InRealTime();
  }

  Ref<Image> rays_;
  int level_ = 0;
};

class Heartbeat : public Component {
 public:
  explicit Heartbeat(Image& bar) : bar_(&bar) {}

  void OnLateUpdate() override {
    constexpr float kDanger = 0.35f;
    const bool beats = bar_->fill > 0 && bar_->fill < kDanger && GameState::IsPlaying();
    const float size = beats ? 1.1f + 0.35f * static_cast<float>(std::pow(std::sin(Time::RealNow() * 6), 4)) : 1;
    object().localScale = {size, size};
  }

 private:
  Ref<Image> bar_;
};

class WorldPin : public Component {
 public:
  WorldPin(Widget& widget, Vec2 point) : widget_(&widget), point_(point) {}
  void OnLateUpdate() override {
    if (Camera::Main) widget_->MoveToScreenPoint(Camera::Main->ScreenPoint(point_));
  }

 private:
  Ref<Widget> widget_;
  Vec2 point_;
};

}  // namespace

Gauge AddGauge(Object& parent, std::string name, BarTone tone, Sprite icon, Box box) {
  const Theme::Bar bar = Theme::AddBar(parent, std::move(name), tone, box);
  // The fill begins at the icon's middle, or its last sixth would be hidden.
  constexpr float kIconX = 30;
  const float rim = (box.h - bar.fill.Size().y) / 2;
  const Box groove{kIconX, rim, -rim, -rim, Anchor::Stretch};
  bar.fill.Place(groove);
  Image& trail = AddImage(bar.track, "hud/fill-trail", groove);
  trail.borderScale = bar.fill.borderScale;
  trail.object().SetAsFirstSibling();
  bar.text.Place({48, -8, -10, box.h + 16});
  Image& picture = Theme::AddIcon(bar.track, icon, {kIconX, box.h / 2}, box.h * 1.44f);
  return {bar.track, bar.fill, trail, bar.text, picture};
}

void AddMilestone(Image& fill, float share) {
  AddWidget<Milestone>(fill, "Milestone", Box::Around(fill.Size() * Vec2{share, 0.5f}, {32, 32}), fill, share);
}

Text& AddGainText(Object& parent, CostType type, Box box, const TextStyle& style) {
  Text& label = AddText(parent, "", box, style);
  label.alpha = 0;
  label.object().Add<GainFlash>(label, type);
  return label;
}

Text& AddLevelStar(Object& parent, Box box) {
  Widget& badge = AddGroup(parent, "Level", box);
  Image& rays = Theme::AddIcon(badge, "hud/rays", badge.Size() / 2, 420);
  rays.alpha = 0;
  AddImage(badge, "hud/level");
  badge.object().Add<LevelCheer>(rays);
  return AddText(badge, "", {22, 32, 60, 44}, Theme::kLabel.Sized(32));
}

void BeatWhenLow(const Gauge& gauge) { gauge.icon.object().Add<Heartbeat>(gauge.fill); }

void KeepAtWorldPoint(Widget& widget, Vec2 point) { widget.object().Add<WorldPin>(widget, point); }
