#include "pvp/hud/PVPUIPanelBattleResult.h"

#include "app/Theme.h"
#include "app/scenes/DataSceneName.h"
#include "battle/hud/Onlookers.h"
#include "engine/math/Numbers.h"
#include "engine/tween/Tween.h"
#include "pvp/SceneCurtain.h"
#include "pvp/menu/PVPStanding.h"
#include "pvp/records/PVPDataController.h"

void PVPBattleResultSimple::SetLastResult(const MyDataGroup& player) { battleResultText->text = DamageLines(player); }

void PVPUIPanelBattleResult::OnStart() {
  if (const FB_PVPData* mine = PVPDataController::instance->myPvPData()) ratingBefore_ = mine->MMR;
}

void PVPUIPanelBattleResult::Show(bool isLose) {
  ribbons[0]->SetActive(!isLose);
  ribbons[1]->SetActive(isLose);
  PVPDataController& records = *PVPDataController::instance;
  const std::string name = records.EnemyData().id.empty() ? "Your rival" : records.EnemyData().record.PlayerName;
  verdict->text = name + (isLose ? " held the walls." : " has lost the walls.");

  standing->object().SetActive(records.myPvPData() != nullptr);
  standing->Show(ratingBefore_);
  OpenPanel();
  // It may have been counted already.
  if (records.myPvPData()) ShowNewRating();
  records.Loaded.Add(this, &PVPUIPanelBattleResult::ShowNewRating);
}

void PVPUIPanelBattleResult::ShowNewRating() {
  const int rating = PVPDataController::instance->myPvPData()->MMR, before = std::exchange(ratingBefore_, rating);
  if (rating == before) return;
  change->text = fmt::format("{:+}", int64_t{rating} - before);
  change->style.color = rating > before ? Color::Hex(0xA6EC4F) : Theme::kPaleGrey;
  change->object().localScale = {};
  constexpr float kDelay = 0.4f;
  Tween::Scale(*change, {1, 1}, 0.35f).SetEase(Ease::OutBack).SetDelay(kDelay).InRealTime();
  const auto count = [this](float value) { standing->Show(Saturate<int>(std::round(value))); };
  Tween::Value(*this, static_cast<float>(before), static_cast<float>(rating), 0.6f, count).SetDelay(kDelay).InRealTime();
}

void PVPUIPanelBattleResult::BackToMainScene() { SceneCurtain::ChangeScene(DataSceneName::SCENE_MAIN, 0.1f); }

PVPUIPanelBattleResult& AddPVPResultPanel(Object& canvas) {
  auto& panel = AddGroup(canvas, "PVP result panel").object().Add<PVPUIPanelBattleResult>();
  Widget& whole = AddGroup(panel.object(), "PVP result", {560, 350, 800, 570});
  whole.SetVisible(false);
  Theme::PopWhenShown(whole);
  Theme::IgnoreEarlyTaps(whole);
  panel.myPanel = &whole.object();

  for (const bool isLose : {false, true}) {
    Widget& look = AddGroup(whole, isLose ? "Defeat" : "Victory");
    if (!isLose) Theme::AddIcon(look, "hud/rays", {400, -30}, 1100);
    AddOnlookers(look, {400, 14}, 0.95f, isLose ? "idle" : "victory pose");
    Image& window = Theme::AddFrame(look, "Window", Box::Fill());
    Theme::AddRibbon(window, isLose ? "Defeat" : "Victory", isLose ? Tone::Violet : Tone::Gold, {130, -40, 540, 92}).text.style =
        Theme::kHeroWord;
    panel.ribbons[isLose] = &look.object();
  }
  panel.verdict = &AddText(whole, "", {40, 72, -40, 42}, Theme::kCaption.Sized(29).Aligned(Align::Center));
  panel.standing = &AddStanding(whole, {190, 124, 420, 250});
  panel.change = &AddText(whole, "", {500, 170, 170, 90}, Theme::kHeroWord);

  const auto summary = Theme::AddWindow<PVPBattleResultSimple>(canvas, "Battle result", BattleResultSimple::kWindowSize);
  summary.panel.LayOut(summary.window);
  Theme::AddButton(whole, "Damage", Tone::Blue, {48, 420, 300, 96}, "collection/chart").SetBTNAction([&damage = summary.panel] {
    damage.OpenBattleResult();
  });
  Theme::AddButton(whole, "Castle", Tone::Gold, {372, 420, 380, 96}, "icons/castle").SetBTNAction([&panel] { panel.BackToMainScene(); });
  return panel;
}
