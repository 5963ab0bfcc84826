#include "pvp/hud/PVPHud.h"

#include "app/Theme.h"
#include "app/widgets/UISliderBase.h"
#include "battle/hud/HudPieces.h"
#include "pvp/battle/PVPAutoBattleCountdown.h"
#include "pvp/battle/PVPManaController.h"
#include "pvp/battle/PVPTimer.h"
#include "pvp/hud/PVPUIController.h"
#include "pvp/hud/PVPUISkillBTNController.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPRank.h"
#include "pvp/units/PVPCloneCastle.h"
#include "pvp/units/PVPCloneCollector.h"

namespace {

using enum Anchor;

struct Contender {
  std::string name;
  Sprite shield;
};

Contender ContenderOf(UnitTag side) {
  PVPDataController& records = *PVPDataController::instance;
  const bool isPlayer = side == UnitTag::Player;
  const FB_PVPData* record = isPlayer ? records.myPvPData() : records.EnemyData().id.empty() ? nullptr : &records.EnemyData().record;
  if (!record) return {isPlayer ? "You" : "Rival", "icons/pvp"};
  return {record->PlayerName, PVPRank::GetRank(record->MMR).rankSprite()};
}

// The same box on the right side of something that wide.
Box OnSide(UnitTag side, Box left, float width) {
  if (side == UnitTag::Enemy) left.x = width - left.x - left.w;
  return left;
}

void AddLineUp(Object& parent, PVPUIController& screen) {
  screen.headline = &Theme::AddRibbon(parent, "PVP", Tone::Coral, {810, 22, 300, 76, Top}).text;
  auto& countdown = screen.object().Add<PVPAutoBattleCountdown>();
  Widget& banner = AddGroup(parent, "Countdown", {660, 130, 600, 560});
  banner.interactive = false;
  countdown.banner = &banner.object();
  for (const UnitTag side : kBothSides) {
    const Contender contender = ContenderOf(side);
    Widget& card = AddGroup(banner, EnumName(side), OnSide(side, {10, 0, 250, 230}, 600));
    Theme::AddIcon(card, contender.shield, {125, 90}, 210);
    AddText(Theme::AddPlate(card, "Plate", {0, 176, 250, 54}), contender.name, {16, 0, -16, 0}, Theme::kLabel);
  }
  AddText(banner, "VS", Box::Around({300, 96}, {120, 80}), Theme::kHeroWord.Colored(Theme::kPaleGold));
  Theme::AddIcon(banner, "hud/rays", {300, 410}, 620);
  countdown.text = &AddText(banner, "", Box::Around({300, 410}, {300, 280}), Theme::kHeroWord.Sized(200));
}

UISliderBase& AddManaBar(Object& plate, Box box) {
  const Gauge gauge = AddGauge(plate, "Mana", BarTone::Mana, "icons/mana", box);
  gauge.trail.SetVisible(false);
  auto& bar = gauge.track.object().Add<UISliderBase>();
  bar.slider = &AddWidget<Slider>(gauge.track, "Value", Box::Fill());
  bar.slider->interactable = false;
  bar.slider->fill = &gauge.fill;
  bar.text = &gauge.text;
  return bar;
}

void AddSidePlate(Object& parent, UnitTag side, CastleUnit& castle, PVPManaController& mana) {
  constexpr float kWidth = 720;
  const bool isPlayer = side == UnitTag::Player;
  const Contender contender = ContenderOf(side);
  Image& plate =
      Theme::AddPlate(parent, isPlayer ? "Attacker" : "Defender", OnSide(side, {20, 12, kWidth, 108, isPlayer ? TopLeft : TopRight}, 1920));
  AddImage(plate, contender.shield, OnSide(side, {-10, -8, 128, 128}, kWidth));
  AddText(plate, contender.name, OnSide(side, {116, 6, 360, 44}, kWidth),
          Theme::kLabel.Sized(32).Aligned(isPlayer ? Align::Left : Align::Right));
  mana.sliders[side] = &AddManaBar(plate, OnSide(side, {490, 13, 208, 30}, kWidth));

  const Gauge health = AddGauge(plate, "Castle health", isPlayer ? BarTone::Green : BarTone::Health, "icons/heart",
                                OnSide(side, {116, 56, 582, 40}, kWidth));
  BeatWhenLow(health);
  castle.fillBar = &health.fill;
  castle.fillBarSub = &health.trail;
  castle.valueText = &health.text;
}

void AddControls(Object& parent, PVPUIController& screen) {
  Theme::AddTile(parent, "Exit", "icons/exit", Tone::Coral, {22, 958, 92, 92, BottomLeft}).SetBTNAction([&screen] {
    screen.PreExitBattle();
  });
  auto& skills = screen.object().Add<PVPUISkillBTNController>();
  skills.autoBtn = &Theme::AddToggleButton(parent, "AUTO", {132, 958, 184, 92, BottomLeft});
  AddSkillButtons(skills, parent, 0.5f);
}

}  // namespace

void AddPVPHud(Object& canvas, PVPUIController& screen, const PVPCloneCollector& teams, PVPManaController& mana) {
  Widget& hud = AddGroup(canvas, "HUD");
  hud.keepsToSafeArea = true;

  Widget& lineUp = AddGroup(hud, "Before the battle");
  screen.uiHideOnPlaying = &lineUp.object();
  AddLineUp(lineUp, screen);

  Widget& battle = AddGroup(hud, "In battle");
  Theme::FadeInWhenShown(battle);
  screen.uiHideOnPrepare = &battle.object();
  for (const UnitTag side : kBothSides) AddSidePlate(battle, side, *teams.sides[side].cloneCastle->object().Get<CastleUnit>(), mana);
  Image& clock = AddImage(battle, "pvp/clock", Box::Around({960, 74}, {160, 160}, Top));
  screen.object().Add<PVPTimer>().text = &AddText(clock, "", Box::Fill(22), Theme::kLabel.Sized(36));
  AddControls(battle, screen);
}
