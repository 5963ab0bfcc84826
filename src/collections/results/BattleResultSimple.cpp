#include "collections/results/BattleResultSimple.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "collections/results/Combatant.h"
#include "collections/results/ResultPieces.h"
#include "collections/results/UICardResultName.h"

namespace {

constexpr Box kPodium{56, 72, 400, 380};

}  // namespace

void BattleResultSimple::OpenBattleResult() {
  if (!BattleControllerBase::instance) return;
  OpenPanel();
  const MyDataGroup player = BattleControllerBase::instance->GetMyDataGroup(UnitTag::Player);
  ImportData(player);
  battleResultText->text = "No Data";
  if (!player.damagesSort.empty()) SetLastResult(player);
}

void BattleResultSimple::ImportData(const MyDataGroup& player) {
  Extension::ClearCards(*content->content);
  Extension::ClearCards(*podium);
  for (const MyDataGroup::Attacker& attacker : player.damagesSort) AddResultCard(*content->content, attacker, player);
  content->SetPosition(1);
  if (player.damagesSort.empty()) {
    Theme::AddIcon(*podium, "collection/chart", {kPodium.w / 2, kPodium.h / 2}, 160);
    AddText(*content->content, "Fight a wave, and see here who hit hardest.", {0, 0, 920, 680},
            Theme::kCaption.Sized(32).Aligned(Align::Center));
    return;
  }
  const Exhibit best = Combatant::IDCheckTypeUnitTo(player.damagesSort.back().id).looks;
  ResultPieces::AddPortrait(*podium, Box::Fill(), best, true);
  Theme::AddRibbon(*podium, best.name, Tone::Gold, {60, kPodium.h - 34, kPodium.w - 120, 52});
}

std::string BattleResultSimple::DamageLines(const MyDataGroup& player) {
  const double seconds = BattleControllerBase::instance->BattleTime();
  return fmt::format("Total damage : {}\nDamage/Sec : {:.2f}", player.sumDmg,
                     seconds > 0 ? static_cast<double>(player.sumDmg) / seconds : 0);
}

void BattleResultSimple::SetLastResult(const MyDataGroup& player) {
  battleResultText->text = fmt::format("{}\n\nReward : {} Coin", DamageLines(player), BattleResultController::Instance()->lastBattleCoin);
}

void BattleResultSimple::ClosePanel() {
  UIPanelBase::ClosePanel();
  Extension::ClearCards(*content->content);
  Extension::ClearCards(*podium);
}

void BattleResultSimple::LayOut(Object& window) {
  Theme::AddWell(window, "Ground", kPodium);
  podium = &AddGroup(window, "Best", kPodium).object();
  Image& summary = Theme::AddCard(window, "Summary", {kPodium.x, 496, kPodium.w, 176});
  battleResultText = &AddText(summary, "", Box::Fill(16), Theme::kTitle.Sized(27));
  fullResultBTN = &Theme::AddButton(window, "Details", Tone::Blue, {kPodium.x, 696, kPodium.w, 80});
  fullResultBTN->Visible(false);

  Theme::AddWell(window, "Shelf", {480, 72, 952, 712});
  content = &Theme::AddList(window, "Attackers", {480, 72, 952, 712}, Flow::Column, {12, 12});
  content->content->reversed = true;
}

BattleResultSimple& AddBattleResultSimple(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<BattleResultSimple>(canvas, "Battle result", BattleResultSimple::kWindowSize);
  panel.LayOut(window);
  return panel;
}
