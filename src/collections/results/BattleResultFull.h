#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "definitions/types/Enums.h"

class ScrollList;
class UICardResultSummon;
class UIChoice;
struct MyDataGroup;

// The last battle blow by blow: a card for every attacker of both sides, the best first, under that of the castle.
class BattleResultFull : public UIPanelBase {
 public:
  Ref<ScrollList> contentPlayer, contentEnemy;
  Ref<UIChoice> filter;

  void OpenBattleResult();
  void ClosePanel() override;

  void ClickAll() { ShowCards(false); }
  // Leaves those who walk the road, and the castles.
  void ClickSummon() { ShowCards(true); }

 private:
  void AddSide(UnitTag side, const MyDataGroup& mine, const MyDataGroup& others);
  void ShowCards(bool isSummonsOnly);
  void ClearCards();

  std::vector<Ref<UICardResultSummon>> cards_;
};

BattleResultFull& AddBattleResultFull(Object& canvas);
