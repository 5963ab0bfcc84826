/*
 * Shows a won wave's gains for about four seconds and then takes itself away. The victory phase
 * leads to Show, which reads the tally and starts three count-ups and a delayed fade, all as
 * tweens owned by the banner. That lets Hide end them together, whether the fade has run out or
 * the next battle begins first. AddVictoryBanner builds the widgets once, hidden, and sets the
 * references except the tally, which must be set before the first victory.
 */
#include "battle/hud/VictoryBanner.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/hud/Onlookers.h"
#include "battle/hud/WaveTally.h"
#include "battle/phases/GameState.h"
#include "engine/draw/Drawable.h"
#include "engine/math/Random.h"
#include "engine/tween/Tween.h"

namespace {

// The last count starts at 0.6 and ends at 1.2 seconds, so the final numbers stand for 2.4 seconds
// before the fade.
constexpr float kShowSeconds = 3.6f, kFadeSeconds = 0.35f, kCountSeconds = 0.6f;

// Coloured leaves that burst upwards whenever they are shown, and flutter down. Each one's way is a formula of its age.
class Confetti : public Drawable {
 public:
  void OnEnable() override {
    constexpr uint32_t kColors[]{0xFFC53A, 0xF2604D, 0x62BE45, 0x1BA5B0, 0xFF9AC4};
    Random& chance = Random::Effects();
    startedAt_ = Time::RealNow();
    for (size_t i = 0; i < leaves_.size(); ++i) {
      // The reach is where the burst alone would carry the leaf: 220 to 720 units, turned 5 to 175
      // degrees so that it points upwards.
      leaves_[i] = {Vec2{chance.Range(220.f, 720.f), 0}.Rotated(chance.Range(5.f, 175.f)), chance.Range(-260.f, 260.f),
                    chance.Range(0.8f, 1.5f), Color::Hex(kColors[i % std::size(kColors)])};
    }
  }

  void Draw(Painter& painter) override {
    constexpr float kDrag = 3.5f, kFallSpeed = 85, kSway = 22;
    const auto age = static_cast<float>(Time::RealNow() - startedAt_);
    for (const Leaf& leaf : leaves_) {
      // The spin also shifts the phase, so the leaves do not sway in step.
      const float flutter = age * 4 + leaf.spin;
      // The burst slows down exponentially: about half the reach is covered after 0.2 seconds and
      // 97 percent after 1. The fall is steady, and larger leaves fall faster.
      const Vec2 position = leaf.reach * (1 - std::exp(-kDrag * age)) + Vec2{kSway * std::sin(flutter), -kFallSpeed * leaf.size * age};
      // The width swings between half and full size, which looks like a leaf turning over.
      painter.Draw(leaf_, Transform::Of(position, leaf.spin * (1 + age), Vec2{0.75f + 0.25f * std::cos(flutter), 1} * leaf.size),
                   leaf.color);
    }
  }

 private:
  struct Leaf {
    Vec2 reach;
    // Degrees a second.
    float spin;
    float size;
    Color color;
  };

  Sprite leaf_{"hud/confetti"};
  std::array<Leaf, 56> leaves_;
  double startedAt_ = 0;
};

class Turning : public Component {
  // A full turn takes about 26 real seconds. The remainder keeps the angle small, so that a float
  // does not lose precision over a long run.
  void OnUpdate() override { object().localRotation = std::fmod(object().localRotation + 14 * Time::RealDelta(), 360.f); }
};

// Returns the empty label for the amount, not the card, so that the caller can keep it for the
// count-up.
Text& AddGain(Object& window, std::string name, Sprite icon, float x, float width) {
  Image& card = Theme::AddCard(window, name, {x, 120, width, 108});
  Theme::AddIcon(card, icon, {50, 54}, 88);
  AddText(card, std::move(name), {94, 62, -6, 34}, Theme::kCaption);
  return AddText(card, "", {94, 16, -8, 50}, Theme::kHeading.Sized(40));
}

}  // namespace

bool VictoryBanner::IsShowing() { return Instance && Instance->banner->IsVisible(); }

void VictoryBanner::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->VictoryPhase.Add(this, &VictoryBanner::Show);
  GameState::Instance->PlayingPhase.Add(this, &VictoryBanner::Hide);
}

void VictoryBanner::Show() {
  // The other kinds of battle have results of their own.
  if (!Extension::IsCurrentBattleMode(BattleMode::Wave)) return;
  // Ends what is left of an earlier showing, whose fade would otherwise hide this one too early.
  Hide();
  // A completed fade leaves the alpha at 0.
  banner->alpha = 1;
  banner->SetVisible(true);
  IfPresent(&SoundControl::PlayJingle, Sound("victory"));

  const WaveTally::Gains gains = tally->Gained();
  wave->text = fmt::format("Wave {}", tally->Wave());
  CountUp(*coins, gains.coins, 0.2f);
  CountUp(*crystals, gains.crystals, 0.4f);
  CountUp(*experience, gains.experience, 0.6f);
  Tween::To(*banner, banner->alpha, 0, kFadeSeconds).SetDelay(kShowSeconds).InRealTime().OnComplete([this] { Hide(); });
}

void VictoryBanner::Hide() {
  Tween::StopAll(*banner);
  banner->SetVisible(false);
}

void VictoryBanner::CountUp(Text& label, int64_t amount, float delay) {
  // The label is held by reference and must outlive the tween. Halfway to 75 is 37.5 and is
  // written as 38.
  const auto write = [&label, amount](float share) {
    label.text = "+" + ExtensionNumberFormat::FormatValue(std::round(double{share} * amount));
  };
  // Without this the last wave's number would stand there until the delay is over.
  write(0);
  Tween::Value(*banner, 0, 1, kCountSeconds, write).SetDelay(delay).InRealTime();
}

VictoryBanner& AddVictoryBanner(Object& canvas) {
  const BuildScope building;
  auto& victory = canvas.AddChild<VictoryBanner>("Won wave");
  Widget& banner = AddGroup(victory.object(), "Banner", {1084, 546, 820, 274, Anchor::Right});
  banner.interactive = false;
  banner.SetVisible(false);
  Theme::PopWhenShown(banner);
  victory.banner = &banner;

  Theme::AddIcon(banner, "hud/rays", {410, -30}, 1100).object().Add<Turning>();
  banner.object().AddChild("Confetti", {410, -40}).Add<Confetti>();
  AddOnlookers(banner, {410, 6}, 0.86f, "victory pose");
  Image& window = Theme::AddFrame(banner, "Window", Box::Fill());
  Theme::AddRibbon(window, "VICTORY!", Tone::Gold, {130, -40, 560, 92}).text.style = Theme::kHeroWord;
  victory.wave = &AddText(window, "", {40, 72, -40, 42}, Theme::kCaption.Sized(29).Aligned(Align::Center));
  // The cards leave gaps of 10 and margins of 40 in the 820 wide window: 40 + 254 + 10 + 214 + 10
  // + 252 = 780.
  victory.coins = &AddGain(window, "Coins", "icons/coin", 40, 254);
  victory.crystals = &AddGain(window, "Crystals", "icons/gem", 304, 214);
  victory.experience = &AddGain(window, "Experience", "icons/star", 528, 252);
  return victory;
}
