#include "collections/results/BattleResultFull.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "collections/results/UICardResultSummon.h"

namespace {

ScrollList& AddSideList(Object& window, const std::string& title, Align align, float left) {
  const Box box{left, 146, 822, 730};
  AddText(window, title, {left + 16, 76, box.w - 32, 56}, Theme::kTitle.Aligned(align));
  Theme::AddWell(window, "Shelf", box);
  ScrollList& list = Theme::AddList(window, title + " list", box, Flow::Column, {12, 12});
  list.content->reversed = true;
  return list;
}

}  // namespace

void BattleResultFull::OpenBattleResult() {
  const BattleControllerBase* score = BattleControllerBase::instance;
  if (!score) return;
  OpenPanel();
  ClearCards();
  const MyDataGroup player = score->GetMyDataGroup(UnitTag::Player), enemy = score->GetMyDataGroup(UnitTag::Enemy);
  AddSide(UnitTag::Player, player, enemy);
  AddSide(UnitTag::Enemy, enemy, player);
  filter->SetValueSilently(0);
  ClickAll();
}

void BattleResultFull::AddSide(UnitTag side, const MyDataGroup& mine, const MyDataGroup& others) {
  Object& column = *(side == UnitTag::Player ? contentPlayer : contentEnemy)->content;
  for (const MyDataGroup::Attacker& attacker : mine.damagesSort)
    cards_.emplace_back(&AddFullResultCard(column))->Init(attacker, side, mine, others);
  if (side == UnitTag::Player || Extension::IsCurrentBattleMode(BattleMode::PVPMode)) {
    cards_.emplace_back(&AddFullResultCard(column))->InitCastleCard(side, others);
  } else if (mine.damagesSort.empty()) {
    AddText(column, "Not one of them landed a blow.", {0, 0, 790, 112}, Theme::kCaption.Sized(30).Aligned(Align::Center));
  }
}

void BattleResultFull::ShowCards(bool isSummonsOnly) {
  for (const UICardResultSummon* card : cards_)
    card->object().SetActive(!isSummonsOnly || card->unitType == UnitType::Summon || card->unitType == UnitType::Castle);
  for (ScrollList* list : {contentPlayer.Get(), contentEnemy.Get()}) list->SetPosition(1);
}

void BattleResultFull::ClosePanel() {
  UIPanelBase::ClosePanel();
  ClearCards();
}

void BattleResultFull::ClearCards() {
  cards_.clear();
  for (const ScrollList* list : {contentPlayer.Get(), contentEnemy.Get()}) Extension::ClearCards(*list->content);
}

BattleResultFull& AddBattleResultFull(Object& canvas) {
  auto [panel, window] = Theme::AddWindow<BattleResultFull>(canvas, "Battle details", {1760, 920});
  panel.contentPlayer = &AddSideList(window, "Defenders", Align::Left, 48);
  panel.contentEnemy = &AddSideList(window, "Pilferers", Align::Right, 890);
  panel.filter = &Theme::AddChoice(window, "Show", {"All", "Summon"}, {680, 68, 400, 62});
  panel.filter->onChanged.Add(&panel, [&panel = panel](int choice) { choice == 0 ? panel.ClickAll() : panel.ClickSummon(); });
  return panel;
}
