#include "game/scenes/MainHud.h"

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/settings/SettingControl.h"
#include "app/widgets/UIHideHUD.h"
#include "battle/castle/CastleCollecterController.h"
#include "battle/castle/CastleUnit.h"
#include "battle/castle/CloneDataCastle.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/castle/UICastleBarrier.h"
#include "battle/hud/BossHerald.h"
#include "battle/hud/FlyingCoins.h"
#include "battle/hud/HudPieces.h"
#include "battle/hud/Shortcuts.h"
#include "battle/hud/T_MainGamePanel.h"
#include "battle/hud/UIFailPanel.h"
#include "battle/hud/UIGamePlayController.h"
#include "battle/hud/UIWaveBar.h"
#include "battle/hud/VictoryBanner.h"
#include "battle/hud/WaveTally.h"
#include "battle/phases/SpeedTime.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/castle/UpgradeButton.h"
#include "player/wallet/LevelControl.h"
#include "player/wallet/UICurrency.h"
#include "skills/hud/UISkillBTNController.h"

namespace {

using enum Anchor;

constexpr Color kCoinGold = Color::Hex(0xFFD23A);

void AddCastleBars(const MainScene& scene, Object& standing) {
  const Box healthBox{84, 10, 350, 42, TopLeft};
  const Gauge health = AddGauge(standing, "Castle health", BarTone::Health, "icons/heart", healthBox);
  const Gauge mana = AddGauge(*scene.hudParts.battle, "Mana", BarTone::Mana, "icons/mana", {84, 60, 234, 32, TopLeft});
  // It covers the health, which is not touched while it stands.
  const Gauge barrier = AddGauge(standing, "Barrier", BarTone::Green, "icons/guild", healthBox);
  scene.hudParts.health = &health.track;
  BeatWhenLow(health);
  barrier.trail.SetVisible(false);
  barrier.track.SetVisible(false);

  auto& player = scene.Get<ManaPlayer>();
  player.fillBar = &mana.fill;
  player.fillBarSub = &mana.trail;
  player.valueText = &mana.text;
  player.ManaRegenText = &AddText(mana.track, "", {234, -2, 124, 36}, Theme::kLabel.Sized(24).Aligned(Align::Left));
  CastleUnit& castle = *scene.Get<CastleCollecterController>().castlePlayer->object().Get<CastleUnit>();
  castle.fillBar = &health.fill;
  castle.fillBarSub = &health.trail;
  castle.valueText = &health.text;
  if (UICastleBarrier* shield = castle.CastleBarrier) {
    shield->myBar = &barrier.track.object();
    shield->fillBar = &barrier.fill;
    shield->valueText = &barrier.text;
  }
}

void AddTopBar(const MainScene& scene, Object& standing) {
  const Gauge experience = AddGauge(*scene.hudParts.prepare, "Experience", BarTone::Gold, "icons/up", {100, 62, 284, 32, TopLeft});
  experience.trail.SetVisible(false);
  auto& level = scene.services.AddChild<LevelControl>("Level");
  level.fillBar = &experience.fill;
  level.expValueTextM = &experience.text;

  auto& wallet = scene.services.AddChild<UICurrency>("Top bar");
  wallet.LevelText = &AddLevelStar(standing, Box::Around({50, 50}, {104, 104}, TopLeft));
  wallet.AddLevelText = &AddGainText(standing, CostType::Exp, {4, 96, 92, 36, TopLeft}, Theme::kLabel.Colored(Theme::kPaleGold));
  scene.hudParts.level = wallet.LevelText->object().Parent()->Get<Widget>();
  Widget& purse = AddGroup(*scene.hudParts.top, "Purse");
  scene.hudParts.purse = &purse;
  wallet.CoinText = &Theme::AddPill(purse, "Coins", "icons/coin", {1300, 20, 180, 50, TopRight});
  wallet.CrystalText = &Theme::AddPill(purse, "Crystals", "icons/gem", {1516, 20, 190, 50, TopRight});
  wallet.AddCoinText = &AddGainText(purse, CostType::Coin, {1324, 74, 160, 44, TopRight}, Theme::kLabel.Sized(34).Colored(kCoinGold));
  AddWidget<FlyingCoins>(*scene.hudParts.top, "Flying coins", Box::Fill()).purse = wallet.CoinText->object().Parent()->Get<Widget>();
}

void AddWaveBar(const MainScene& scene, UIWaveBar& bar) {
  Widget& group = AddGroup(*scene.hudParts.battle, "Wave bar", {736, 0, 448, 96, Top});
  Theme::AddPlate(group, "Plate", {0, 60, 448, 32});
  bar.imgFill = &Theme::AddBar(group, "Progress", BarTone::Gold, {8, 65, 424, 22}).fill;
  for (const float share : {0.25f, 0.5f, 0.75f}) AddMilestone(*bar.imgFill, share);
  bar.crown = &Theme::AddIcon(group, "hud/crown", {442, 75}, 56).object();
  bar.wave = &Theme::AddRibbon(group, "", Tone::Coral, {79, 2, 290, 46}).text;
  bar.wave->style.size = 33;
  bar.waveBarObject = &group.object();
  scene.Get<T_WaveControl>().waveBar = &bar;
}

void AddBattleControls(const MainScene& scene) {
  Widget& controls = AddGroup(*scene.hudParts.battle, "Battle controls");
  ButtonDynamic& exit = Theme::AddTile(controls, "Exit", "icons/exit", Tone::Coral, Box::Around({1866, 46}, {74, 74}, TopRight));
  exit.SetBTNAction([] { T_WaveControl::instance->PreExitBattle(); });
  scene.hudParts.exit = exit.myBTN;

  ButtonDynamic& speedButton = Theme::AddButton(controls, "Speed", Tone::Violet, {20, 958, 100, 92, BottomLeft});
  auto& speed = scene.services.AddChild<SpeedTime>("Speed");
  speed.btn = speedButton.myBTN;
  speed.label = speedButton.text;

  AddSkillPanel(scene.services, *scene.hudParts.battle);
}

Button& AddBattleButton(Object& parent, UIWaveBar& bar) {
  ButtonDynamic& button = Theme::AddButton(parent, "Battle", Tone::Gold, {1462, 932, 434, 134, BottomRight});
  button.text->text = "BATTLE";
  button.text->style = Theme::kHeroWord;
  button.text->Place({146, 12, 250, 70});
  Theme::AddIcon(button.object(), "icons/swords", {98, 62}, 116);
  bar.waveMainText = &AddText(button.object(), "", {146, 76, 250, 36}, Theme::kLabel.Sized(27).Colored(Theme::kPaleGold));
  return *button.myBTN;
}

T_MainGamePanel& AddHomeControls(const MainScene& scene, UIWaveBar& bar) {
  auto& home = scene.services.AddChild<T_MainGamePanel>("Main screen");
  const auto tile = [&](std::string name, Sprite icon, float x) {
    return &Theme::AddTile(*scene.hudParts.prepare, std::move(name), icon, Tone::Blue, Box::Around({x, 998}, {100, 100}, BottomRight),
                           true);
  };
  home.battle = &AddBattleButton(*scene.hudParts.prepare, bar);
  home.replayBTN = tile("Replay", "icons/replay", 1376)->myBTN;
  home.toTownBtnSprite = {"icons/town", "icons/castle"};
  home.toTownBTN = tile("Town", home.toTownBtnSprite[0], 1246);
  home.toTownBTN_R = tile("Castle", home.toTownBtnSprite[1], 1246);
  home.closeOnToTown = {&home.toTownBTN->object()};
  home.closeOnToCastle = {&home.toTownBTN_R->object()};

  AddShortcutPlaces(scene);
  AddShortcut(scene, Shortcut::Settings).SetBTNAction([] { UIPanelController::Instance->settingPanel->OpenPanel(); });
  return home;
}

}  // namespace

void AddMainHud(const MainScene& scene) {
  const BuildScope building;
  auto& tally = scene.services.AddChild<WaveTally>("Wave tally");
  AddVictoryBanner(scene.hud).tally = &tally;

  // The top bar's level badge lies over the ends of the other two's bars.
  Object& prepare = AddGroup(scene.hud, "Between battles");
  Object& battle = AddGroup(scene.hud, "In battle");
  scene.hudParts.prepare = &prepare;
  scene.hudParts.battle = &battle;
  scene.hudParts.top = &AddGroup(scene.hud, "Top bar").object();
  auto& phases = scene.services.AddChild<UIGamePlayController>("HUD phases");
  scene.services.AddChild<UIHideHUD>("HUD hider").hud = scene.hud.Get<Widget>();
  phases.prepareUI = &prepare;
  phases.battle = &battle;

  auto& waveBar = scene.services.AddChild<UIWaveBar>("Wave bar");
  phases.standing = &AddGroup(*scene.hudParts.top, "Level and health", {0, 0, 700, 100, TopLeft}).object();
  phases.standing->Get<Widget>()->SetPivot({0, 0});
  AddCastleBars(scene, *phases.standing);
  AddTopBar(scene, *phases.standing);
  AddWaveBar(scene, waveBar);
  AddBattleControls(scene);
  AddBossHerald(battle);

  Widget& upgrades = AddGroup(prepare, "Upgrades", {0, 0, 600, 70});
  scene.hudParts.upgrades = &upgrades.object();
  KeepAtWorldPoint(upgrades, {-4.7f, -4.22f});
  AddHomeControls(scene, waveBar).closeOnToTown.emplace_back(&upgrades.object());
  // On a wide screen they stand right above the boss's tile, in its smoke.
  upgrades.object().SetAsLastSibling();

  UIFailPanel& lost = AddFailPanel(scene.panels);
  lost.tally = &tally;
  lost.archerButton = scene.hudParts.archerUpgrade = &AddUpgradeButton(upgrades, "Archers", UnitType::TownArcher, {0, 0, 290, 68});
  lost.castleButton = scene.hudParts.castleUpgrade = &AddUpgradeButton(upgrades, "Castle", UnitType::Castle, {310, 0, 290, 68});
}
