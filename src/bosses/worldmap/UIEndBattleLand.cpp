/*
 * Tells how a battle for a land ended and leads on from there. AddLandResult builds the window
 * once, with a group of buttons for victory and another for defeat, and OpenPanel picks the group
 * and fills in the land's picture, text and rewards. Each way out goes through ClosePanel first,
 * which brings the castle back, and only then on to the map or into another battle.
 */
#include "bosses/worldmap/UIEndBattleLand.h"

#include <fmt/format.h>

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/EnvironmentController.h"
#include "battle/hud/Onlookers.h"
#include "battle/phases/BattleModeSetting.h"
#include "battle/phases/GameState.h"
#include "battle/phases/StartBattleController.h"
#include "bosses/worldmap/LandRewards.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/lands/WorldMapLandData.h"
#include "engine/sound/Sound.h"
#include "engine/ui/Layout.h"
#include "engine/ui/Widget.h"

namespace {

// Who looks on, and the ways from here.
Object& AddOutcome(UIEndBattleLand& panel, Object& window, bool isWin) {
  Widget& outcome = AddGroup(window, isWin ? "Won" : "Lost");
  AddOnlookers(outcome, {470, -8}, 0.9f, isWin ? "victory pose" : "idle");
  Layout& ways = AddRow(outcome, "Ways", {60, 410, 820, 96}, 28);
  // The widths fill the row of 820 with its gaps of 28: two buttons after a victory take 2 * 396 +
  // 28 = 820, three after a defeat 3 * 254 + 2 * 28 = 818.
  const Box button{0, 0, isWin ? 396.f : 254.f, 96};
  Theme::AddButton(ways, "Castle", Tone::Blue, button, "icons/castle").SetBTNAction([&panel] { panel.ClosePanel(); });
  Theme::AddButton(ways, "Map", isWin ? Tone::Gold : Tone::Blue, button, "icons/map").SetBTNAction([&panel] { panel.GoToMap(); });
  if (!isWin) Theme::AddButton(ways, "Try again", Tone::Gold, button).SetBTNAction([&panel] { panel.TryAgain(); });
  return outcome.object();
}

}  // namespace

void UIEndBattleLand::OpenPanel(const WorldMapLandData& land, bool isWin) {
  statusTxt->text = isWin ? "Victory" : "Lose";
  ribbon->sprite = Theme::RibbonCloth(isWin ? Tone::Gold : Tone::Violet);
  won->SetActive(isWin);
  lost->SetActive(!isWin);
  island->sprite = land.picture;
  flag->SetActive(isWin);
  detailTxt->text = isWin ? fmt::format("{} is yours!\n{}", land.namePoint, IncomeInWords(land, 1))
                          : fmt::format("{} still holds out.\nThis waits for you there:", land.namePoint);
  // Filled after a defeat as well, where the rewards show what is still to be won.
  ShowClearReward(*rewards, land, 124);
  IfPresent(&SoundControl::PlayJingle, Sound(isWin ? "victory" : "wave-lost"));
  // This is the inherited overload without arguments, not a call to itself; the using-declaration
  // in the header keeps it visible beside this one.
  OpenPanel();
}

void UIEndBattleLand::ClosePanel() {
  UIPanelBase::ClosePanel();
  // The way home is taken only in map mode and with no battle running. At any other time closing
  // merely takes the panel away.
  if (!Extension::IsCurrentBattleMode(BattleMode::Map) || GameState::IsPlaying()) return;
  IfPresent(&BattleModeSetting::OnClickToHome);
  IfPresent(&EnvironmentController::FadeBlackPlate);
  // The town's strength, which had stayed at home, counts again.
  IfPresent(&StartBattleController::InitUnits);
}

void UIEndBattleLand::GoToMap() {
  // The castle is restored before the map is asked for, because opening the map puts the castle's
  // canvas and camera aside again.
  ClosePanel();
  WorldMapSystem::Instance->LoadAdditiveSceneWorldMap();
}

void UIEndBattleLand::TryAgain() {
  ClosePanel();
  // GetLand is dereferenced unchecked, so a land must have been set, as WorldMapSystem does before
  // it starts a battle. The map is normally closed here, and the new march then has nothing to
  // wait for.
  WorldMapSystem::Instance->StartLandBattle(*WorldMapSystem::Instance->GetLand());
}

UIEndBattleLand& AddLandResult(Object& canvas) {
  auto& panel = AddGroup(canvas, "Land result panel").object().Add<UIEndBattleLand>();
  Image& window = Theme::AddWindowFrame(panel, "", Box::Around({960, 620}, {940, 560}), false);
  window.object().name = "Land result";
  panel.won = &AddOutcome(panel, window, true);
  panel.lost = &AddOutcome(panel, window, false);
  const Theme::Ribbon ribbon = Theme::AddRibbon(window, "", Tone::Gold, {180, -40, 580, 92});
  ribbon.text.style = Theme::kHeroWord;
  panel.ribbon = &ribbon.cloth;
  panel.statusTxt = &ribbon.text;

  panel.island = &Theme::AddIcon(window, {}, {236, 206}, 460);
  // A child of the island's picture, so its position counts from there.
  panel.flag = &Theme::AddIcon(*panel.island, "map/flag", {312, 236}, 150).object();
  panel.detailTxt = &AddText(window, "", {440, 88, 450, 110}, Theme::kTitle.Sized(33));
  panel.rewards = &AddRow(Theme::AddWell(window, "Rewards", {450, 208, 430, 168}), "Items", Box::Fill(), 24, 0.5f).object();
  return panel;
}
