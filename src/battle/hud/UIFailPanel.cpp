#include "battle/hud/UIFailPanel.h"

#include <algorithm>

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/Upstairs.h"
#include "battle/camera/CameraControl.h"
#include "battle/hud/Advice.h"
#include "battle/hud/Onlookers.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/hud/WaveTally.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "engine/tween/Tween.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

// From this share of beaten enemies on, it was close.
constexpr float kClose = 0.6f;

std::string Summary(int enemies, int left, bool wasClose) {
  if (left == 0) return "the castle fell a moment too soon";
  if (wasClose) return fmt::format("only {} of {} enemies {} left", left, enemies, left == 1 ? "was" : "were");
  return fmt::format("you beat {} of {} enemies", enemies - left, enemies);
}

std::string HintFor(UnitType kind, std::string_view gain) {
  const std::optional<int64_t> cost = Upstairs::NextLevelCost(kind);
  if (!cost) return "It is at its highest level.";
  const int64_t missing = *cost - CurrencyStorages::Instance->Coin();
  if (missing <= 0) return fmt::format("{} You have the coins.", gain);
  return fmt::format("{} {} coins to go.", gain, ExtensionNumberFormat::FormatValue(missing));
}

UIFailPanel::Hint AddHint(Object& column) {
  Image& card = Theme::AddCard(column, "Hint", {0, 0, 776, 94});
  return {.card = &card,
          .icon = &Theme::AddIcon(card, {}, {58, 47}, 80),
          .what = &AddText(card, "", {112, 10, 540, 42}, Theme::kHeading),
          .why = &AddText(card, "", {112, 50, 550, 34}, Theme::kBody.Sized(24)),
          .go = &Theme::AddButton(card, "Go", Tone::Blue, {672, 14, 88, 66})};
}

// The button makes itself known.
void Beckon(Object& button) {
  Tween::StopAll(button);
  button.localScale = {1, 1};
  Tween::Scale(button, {1.16f, 1.16f}, 0.22f).SetEase(Ease::InOutSine).Repeat(8, true).InRealTime();
}

}  // namespace

void UIFailPanel::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->PlayingPhase.Add(this, [this] { wasReplay_ = T_WaveControl::instance->isReplaying; });
  // A shot that was still in the air may have earned something since.
  GameState::Instance->PreparePhase.Add(this, [this] {
    if (IsActivePanel()) ShowGains();
  });
}

void UIFailPanel::OpenPanel() {
  if (Extension::IsCurrentBattleMode(BattleMode::Map)) return;
  UIPanelBase::OpenPanel();
  IfPresent(&CameraControl::SetCanMove, false);
  Fill();
  IfPresent(&SoundControl::PlayJingle, Sound("wave-lost"));
}

void UIFailPanel::ClosePanel() {
  UIPanelBase::ClosePanel();
  IfPresent(&CameraControl::SetCanMove, true);
  if (GameState::Is(StateGame::PreparePhase)) GameState::Instance->GameStateCheckNavOnPrepare();
}

void UIFailPanel::Fill() {
  fightAgain_ = {};
  const int enemies = std::max(WaveTally::Enemies(), 1), left = WaveTally::EnemiesLeft();
  const float beaten = 1 - static_cast<float>(left) / static_cast<float>(enemies);
  summary->text = fmt::format("Wave {}: {}", tally->Wave(), Summary(enemies, left, beaten >= kClose));
  ShowProgress(beaten);
  ShowGains();
}

// With the advice, since that depends on what the player has.
void UIFailPanel::ShowGains() {
  const WaveTally::Gains gains = tally->Gained();
  coins->text = ExtensionNumberFormat::FormatValue(gains.coins);
  experience->text = ExtensionNumberFormat::FormatValue(gains.experience);
  const bool hasGained = gains.coins > 0 || gains.experience > 0;
  gainsRow->SetActive(hasGained);
  noGainsNote->SetActive(!hasGained);
  ShowAdvice();
}

// The castle and its archers can always grow.
void UIFailPanel::ShowAdvice() {
  std::vector<Advice> advice = Upstairs::WhatWouldHelp();
  advice.push_back(
      {"Raise your castle", HintFor(UnitType::Castle, "More health and mana."), "icons/castle", [this] { Beckon(*castleButton); }});
  advice.push_back(
      {"Train your archers", HintFor(UnitType::TownArcher, "Sharper arrows."), "items/bow", [this] { Beckon(*archerButton); }});
  for (size_t row = 0; row < hints.size(); ++row) {
    hints[row].card->SetVisible(row < advice.size());
    if (row < advice.size()) Show(advice[row], hints[row]);
  }
}

void UIFailPanel::Show(const Advice& advice, const Hint& hint) {
  hint.card->object().name = hint.what->text = advice.what;
  hint.why->text = advice.why;
  hint.icon->sprite = advice.icon;
  hint.go->SetBTNAction([this, go = advice.go] {
    ClosePanel();
    GameState::Instance->HurryToPreparePhase();
    go();
  });
}

void UIFailPanel::ShowProgress(float share) {
  title->text = share >= kClose ? "So close!" : "Good try!";
  percent->text = fmt::format("{:.0f}%", share * 100);
  progress->fill = 0;
  Tween::StopAll(*progress);
  Tween::To(*progress, progress->fill, share, 0.8f).SetDelay(0.2f).InRealTime();
}

void UIFailPanel::OpenForBoss(const std::string& name, float hurt, std::function<void()> fightAgain) {
  OpenPanel();
  summary->text = fmt::format("{}: above 60% there is a reward", name);
  ShowProgress(hurt);
  fightAgain_ = std::move(fightAgain);
}

void UIFailPanel::TryAgain() {
  ClosePanel();
  if (const auto fightAgain = std::exchange(fightAgain_, {})) return fightAgain();
  wasReplay_ ? T_MainGamePanel::Instance->Replay() : T_MainGamePanel::Instance->Battle();
}

UIFailPanel& AddFailPanel(Object& canvas) {
  const BuildScope building;
  auto& panel = AddGroup(canvas, "Lost wave panel").object().Add<UIFailPanel>();
  Widget& whole = AddGroup(panel.object(), "Lost wave", {530, 296, 860, 752});
  whole.SetVisible(false);
  Theme::PopWhenShown(whole);
  Theme::IgnoreEarlyTaps(whole);
  panel.myPanel = &whole.object();

  AddOnlookers(whole, {430, 20}, 1, "idle");
  Theme::AddIcon(whole, "hud/comfort", {560, -216}, 110);
  Image& window = Theme::AddFrame(whole, "Window", Box::Fill());
  panel.title = &Theme::AddRibbon(window, "", Tone::Violet, {140, -40, 580, 92}).text;
  panel.title->style = Theme::kHeroWord;
  panel.summary = &AddText(window, "", {40, 72, -40, 42}, Theme::kCaption.Sized(29).Aligned(Align::Center));
  const Theme::Bar bar = Theme::AddBar(window, "Progress", BarTone::Green, {44, 122, 772, 40});
  panel.progress = &bar.fill;
  panel.percent = &bar.text;

  Widget& gains = AddGroup(window, "Gains", {44, 178, 772, 46});
  panel.gainsRow = &gains.object();
  AddText(gains, "You keep", {0, 0, 150, 46}, Theme::kHeading);
  Theme::AddIcon(gains, "icons/coin", {172, 23}, 64);
  panel.coins = &AddText(gains, "", {202, 0, 120, 46}, Theme::kHeading.Sized(32));
  Theme::AddIcon(gains, "icons/star", {356, 22}, 60);
  panel.experience = &AddText(gains, "", {388, 0, 120, 46}, Theme::kHeading.Sized(32));
  const TextStyle note = Theme::kCaption.Sized(29).Aligned(Align::Center);
  panel.noGainsNote = &AddText(window, "Nothing won, and nothing lost.", {44, 178, 772, 46}, note).object();

  AddText(window, "This would help", {44, 232, 400, 46}, Theme::kHeading);
  Layout& hints = AddColumn(window, "Hints", {42, 284, 776, 298}, 8);
  for (UIFailPanel::Hint& hint : panel.hints) hint = AddHint(hints);

  Theme::AddButton(window, "Castle", Tone::Blue, {44, 600, 300, 96}).SetBTNAction([&panel] { panel.ClosePanel(); });
  Theme::AddButton(window, "Try again", Tone::Gold, {364, 600, 452, 96}).SetBTNAction([&panel] { panel.TryAgain(); });
  return panel;
}
