#include "battle/hud/HudPieces.h"

#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/castle/UpgradeButton.h"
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

class PriceWatch : public Component {
 public:
  PriceWatch(ButtonDynamic& button, UnitType kind) : button_(&button), kind_(kind) {}

  void OnLateUpdate() override {
    const CoinUpgradeControl* upgrade = CastleUpgradeControl::Instance;
    if (kind_ == UnitType::TownArcher) upgrade = TownArchersCollectorControl::Instance;
    if (!upgrade || !CurrencyStorages::Instance) return;
    const bool affordable = !upgrade->IsLevelCap() && upgrade->NextLevelCost() <= CurrencyStorages::Instance->Coin();
    if (affordable == shown_) return;
    shown_ = affordable;
    Theme::SetTone(*button_, affordable ? Tone::Green : Tone::Grey);
    button_->subText->style.color = affordable ? Theme::kPaleGold : Theme::kTooDear;
  }

 private:
  Ref<ButtonDynamic> button_;
  UnitType kind_;
  bool shown_ = true;
};

class CoinHop : public Component {
  void OnStart() override {
    if (!CurrencyStorages::Instance) return;
    CurrencyStorages::Instance->Received.Add(this, [this](CostType type, float) {
      if (type == CostType::Coin && !hop_.IsRunning()) hop_ = Tween::PunchScale(object(), {0.08f, 0.08f}, 0.25f, 4, 0).InRealTime();
    });
  }

  Tween hop_;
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
  Image& trail = AddImage(bar.track, "hud/fill-trail", Box::Fill((box.h - bar.fill.Size().y) / 2));
  trail.borderScale = bar.fill.borderScale;
  trail.object().SetAsFirstSibling();
  bar.text.Place({48, -8, -10, box.h + 16});
  Theme::AddIcon(bar.track, icon, {30, box.h / 2}, box.h * 1.44f);
  return {bar.track, bar.fill, trail, bar.text};
}

void AddMilestone(Image& fill, float share) {
  AddWidget<Milestone>(fill, "Milestone", Box::Around(fill.Size() * Vec2{share, 0.5f}, {32, 32}), fill, share);
}

Object& AddUpgradeButton(Object& parent, const std::string& label, UnitType kind, Box box) {
  ButtonDynamic& button = Theme::AddPriceButton(parent, label, Tone::Green, box);
  Object& object = button.object();
  object.name = label + " level-up";
  button.text->Place({18, 1, box.w / 2 - 18, 34});
  object.Add<PriceWatch>(button, kind);

  auto& upgrade = object.Add<UpgradeButton>();
  upgrade.kind = kind;
  upgrade.upgradeBTN = button.myBTN;
  upgrade.costText = button.subText;
  upgrade.levelText =
      &AddText(object, "", {18, 31, box.w / 2 - 18, 28}, Theme::kLabel.Sized(24).Colored(Theme::kPaleGold).Aligned(Align::Left));
  return object;
}

void HopWhenCoinsComeIn(Object& object) { object.Add<CoinHop>(); }

void KeepAtWorldPoint(Widget& widget, Vec2 point) { widget.object().Add<WorldPin>(widget, point); }
