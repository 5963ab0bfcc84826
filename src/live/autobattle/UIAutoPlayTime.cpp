#include "live/autobattle/UIAutoPlayTime.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionTime.h"
#include "live/LivePieces.h"
#include "live/autobattle/AutoBattleTimeSystem.h"

namespace {

bool IsWorldBoss() { return Extension::IsCurrentBattleMode(BattleMode::WorldBoss); }

Toggle& AddOption(Object& parent, float y, const std::string& label, std::string hint) {
  Image& card = Theme::AddCard(parent, label + " option", {0, y, 560, 100});
  AddText(card, label, {24, 10, 390, 44}, Theme::kHeading);
  AddText(card, std::move(hint), {24, 52, 400, 36}, Theme::kBody.Sized(24));
  return Theme::AddSwitch(card, label + " switch", {426, 20, 116, 60});
}

}  // namespace

bool UIAutoPlayTime::Replays() const { return toggleReplay->IsOn() && !IsWorldBoss(); }

bool UIAutoPlayTime::KeepsGoing() const { return toggleVictory->IsOn() && !IsWorldBoss(); }

void UIAutoPlayTime::OnStart() {
  bank->Changed.Add(this, &UIAutoPlayTime::UpdateStatusBTNs);
  UpdateStatusBTNs();
}

void UIAutoPlayTime::OnUpdate() {
  const int seconds = AutoBattleTimeSystem::IsOn() ? bank->SecondsLeft() : 0;
  if (std::exchange(shownSeconds_, seconds) != seconds) timeLeft->text = MinutesAndSeconds(seconds);
}

void UIAutoPlayTime::RefreshPanel() {
  toggleGroup->SetActive(!IsWorldBoss());
  ShowGauge(1);
  UpdateStatusBTNs();
  if (IsActivePanel()) return;
  object().SetAsLastSibling();
  OpenPanel();
}

void UIAutoPlayTime::UpdateStatusBTNs() {
  const bool isOn = AutoBattleTimeSystem::IsOn(), hasTime = bank->TotalTimeSec() > 0;
  Theme::SetTone(*openPanelOnPlaying, isOn ? Tone::Green : Tone::Violet);
  Theme::SetTone(*useBtn, isOn ? Tone::Coral : Tone::Gold);
  useBtn->SetTextBTN(isOn ? "Off" : "On");
  useBtn->myBTN->takesBack = isOn;
  useBtn->Visible(hasTime);
  addBtn->Visible(!hasTime);
  closeBtn->Visible(!AutoBattleTimeSystem::IsBetweenBattles());
  useGroup->SetActive(isOn);
  closeGroup->SetActive(!isOn);
  autoPlayMode->text = fmt::format("AutoPlay {}", Replays() ? "[ Replay Wave ]" : "[ Continue Wave ]");
  timeLeft1->text = ExtensionTime::DisplayTime(bank->TotalTime());
  if (!isOn) tryAgainRemind->text.clear();
}

void UIAutoPlayTime::ShowGauge(float share) { fill->fill = share; }

void UIAutoPlayTime::OpenAutoplayRemind(int round) { tryAgainRemind->text = fmt::format("Try again remaining {} round", round); }

void UIAutoPlayTime::ClosePanel() {
  tryAgainRemind->text.clear();
  PausingPanel::ClosePanel();
}

void UIAutoPlayTime::StepBack() { AutoBattleTimeSystem::IsBetweenBattles() ? bank->SetAutoPlayOff() : ClosePanel(); }

UIAutoPlayTime& AddAutoPlayPanel(Object& canvas) {
  const BuildScope building;
  auto [panel, window] = Theme::AddWindow<UIAutoPlayTime>(canvas, "Auto Battle", {1000, 600}, /*closable=*/false);
  panel.closeBtn = &Theme::AddCloseButton(panel, window);
  Widget& clock = AddSunburst(window, "live/ground-blue", {48, 72, 320, 480}, {160, 190});
  Theme::AddIcon(clock, "items/auto", {160, 190}, 250);
  AddText(clock, "Time in the bank", {10, 340, 300, 40}, Theme::kLabel.Sized(26));
  panel.timeLeft1 = &AddText(Theme::AddPlate(clock, "Bank", {18, 388, 284, 64}), "", Box::Fill(10), Theme::kLabel.Sized(36));

  Widget& options = AddGroup(window, "Options", {392, 72, 560, 216});
  panel.toggleGroup = &options.object();
  panel.toggleVictory = &AddOption(options, 0, "Keep going", "Until three waves in a row are lost.");
  panel.toggleVictory->SetOnSilently(true);
  panel.toggleReplay = &AddOption(options, 116, "Replay", "Fight the last won wave again.");
  panel.toggleReplay->onChanged.Add([self = &panel](bool) { self->UpdateStatusBTNs(); });

  Widget& resting = AddGroup(window, "Resting", {392, 304, 560, 130});
  panel.closeGroup = &resting.object();
  AddText(resting, "Your heroes cast their skills and start the next wave by themselves. Only battles use up time.", Box::Fill(6),
          Theme::kBody.Aligned(Align::Center));
  Widget& running = AddGroup(window, "Running", {392, 304, 560, 130});
  panel.useGroup = &running.object();
  panel.autoPlayMode = &AddText(running, "", {0, 0, 560, 44}, Theme::kTitle.Sized(30));
  panel.fill = &Theme::AddBar(running, "Gauge", BarTone::Green, {10, 50, 540, 36}).fill;
  panel.tryAgainRemind = &AddText(running, "", {0, 92, 560, 36}, Theme::kCaption.Sized(26).Aligned(Align::Center));

  constexpr Box kMainButton{492, 448, 360, 96};
  panel.useBtn = &Theme::AddButton(window, "Auto switch", Tone::Gold, kMainButton);
  panel.addBtn = &Theme::AddButton(window, "Add time", Tone::Gold, kMainButton, "icons/plus");
  return panel;
}
