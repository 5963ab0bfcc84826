#include "live/tutorial/UINavigatorPanel.h"

#include <algorithm>
#include <cmath>
#include <numbers>
#include <utility>

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "bosses/screens/UIWorldBossCard.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "engine/figures/SkeletonGraphic.h"

namespace {

using Corner = NavigatorLine::Corner;

constexpr float kSecondsPerCharacter = 0.015f;
constexpr Vec2 kSize{1020, 300};
// Whoever speaks stands before the frame's left end.
constexpr float kBesideGuard = 280;
constexpr Color kInTheDark = Color::Hex(0x4A2A5E);

Box PlaceIn(Corner corner) {
  constexpr float kLeft = 56, kRight = 1920 - kLeft - kSize.x, kTop = 200, kBottom = 1080 - 50 - kSize.y;
  switch (corner) {
    case Corner::BottomLeft:
      return {kLeft, kBottom, kSize.x, kSize.y, Anchor::BottomLeft};
    case Corner::TopLeft:
      return {kLeft, kTop, kSize.x, kSize.y, Anchor::TopLeft};
    case Corner::TopRight:
      return {kRight, kTop, kSize.x, kSize.y, Anchor::TopRight};
    default:
      return {kRight, kBottom, kSize.x, kSize.y, Anchor::BottomRight};
  }
}

// The table pads its sentences for the slow typing of the story. Here that would only leave gaps.
std::string WithSingleSpaces(std::string text) {
  text.erase(std::unique(text.begin(), text.end(), [](char a, char b) { return a == ' ' && b == ' '; }), text.end());
  return text;
}

}  // namespace

void UINavigatorPanel::Say(const std::string& text, Corner corner, bool isStranger) {
  // He springs up anew wherever he has not been standing.
  if (std::exchange(corner_, corner) != corner) myPanel->SetVisible(false);
  myPanel->Place(PlaceIn(corner));
  myPanel->SetVisible(true);
  guard->SetVisible(!isStranger);
  stranger->SetVisible(isStranger);
  if (isStranger) ShowBossFigure(*stranger, *ReadDataWorldBoss::Instance().GetWB(0));
  headName->text = isStranger ? "???" : "VEZ";
  nameCloth->sprite = Theme::RibbonCloth(isStranger ? Tone::Coral : Tone::Teal);
  if (!isStranger) IfPresent(&SoundControl::PlayUISound, Sound("chatter"));

  detail->text = WithSingleSpaces(text);
  detail->visibleCharacters = 0;
  const auto count = static_cast<float>(detail->CharacterCount());
  const auto show = [this](float shown) { detail->visibleCharacters = static_cast<int>(shown); };
  typing_.Stop();
  typing_ = Tween::Value(*this, 0, count, count * kSecondsPerCharacter, show).SetEase(Ease::Linear).InRealTime();
}

void UINavigatorPanel::FinishTyping() {
  typing_.Stop();
  detail->visibleCharacters = INT_MAX;
}

void UINavigatorPanel::ManualSetBtnVisible(bool isLast, bool isNext, bool isSkip) {
  nextBtn->SetTextBTN(isLast ? "accept" : "Next");
  nextBtn->Visible(isNext);
  skipBtn->Visible(isSkip);
}

void UINavigatorPanel::ClosePanel() {
  typing_.Stop();
  myPanel->SetVisible(false);
}

// The guard breathes, waves and blinks, and moves his mouth while the words come.
void UINavigatorPanel::OnUpdate() {
  const auto swing = [](double seconds) { return static_cast<float>(std::sin(Time::RealNow() / seconds * 2 * std::numbers::pi)); };
  const bool isTalking = IsTyping() && swing(0.22) > -0.2f;
  const bool isBlinking = std::fmod(Time::RealNow(), 3.1) < 0.12;
  body->sprite = isTalking ? "tutorial/guard-talking" : isBlinking ? "tutorial/guard-blinking" : "tutorial/guard";
  guard->object().localScale.y = 1.012f + 0.012f * swing(1.6);
  arm->object().localRotation = 9 * swing(1.1);
}

UINavigatorPanel& AddNavigatorPanel(Object& canvas) {
  const BuildScope building;
  Widget& speech = AddGroup(canvas, "Speech", PlaceIn(Corner::BottomRight));
  speech.SetVisible(false);
  Theme::PopWhenShown(speech);
  auto& panel = speech.object().Add<UINavigatorPanel>();
  panel.myPanel = &speech;

  // A tap on the words hurries them, as one on the shade does.
  Theme::AddFrame(speech, "Frame", Box::Fill()).blocksPointer = false;
  const Theme::Ribbon name = Theme::AddRibbon(speech, "", Tone::Teal, {kBesideGuard + 40, -26, 210, 60});
  name.text.style.size = 36;
  panel.nameCloth = &name.cloth;
  panel.headName = &name.text;
  panel.detail = &AddText(speech, "", {kBesideGuard, 54, -48, 128}, Theme::kTitle.Weighted(500).Aligned(Align::Left).Wrapped());
  panel.skipBtn = &Theme::AddButton(speech, "Skip", Tone::Cream, {kBesideGuard, 196, 140, 56});
  // While the words come, it lies where Next will be and has its name: for the pointer both ask for the same, so no tap of a fast reader
  // counts as the second half of a double tap.
  constexpr Box kNext{kSize.x - 276, 182, 230, 72};
  AddButton(speech, "Go on", {}, kNext).onClick.Add(&panel, &UINavigatorPanel::FinishTyping);
  panel.nextBtn = &Theme::AddButton(speech, "Next", Tone::Green, kNext);
  panel.nextBtn->object().name = "Go on";
  Theme::PopWhenShown(panel.nextBtn->object());

  panel.stranger = &AddWidget<SkeletonGraphic>(speech, "Stranger", {-240, -230, 480, 540});
  panel.stranger->color = kInTheDark;
  panel.stranger->object().localScale.x = -1;

  panel.guard = &AddGroup(speech, "Guard", {-24, -150, 300, 460});
  panel.guard->SetPivot({0.5f, 1});
  panel.guard->interactive = false;
  panel.arm = &AddImage(*panel.guard, "tutorial/guard-arm", Box::Around({174, 265}, {260, 260}));
  panel.body = &AddImage(*panel.guard, "tutorial/guard");
  return panel;
}
