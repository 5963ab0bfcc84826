#pragma once

#include <array>

#include "collections/results/BattleResultSimple.h"

class PVPStanding;

// The damage that the player's side has dealt. There is no reward to name.
class PVPBattleResultSimple : public BattleResultSimple {
 protected:
  void SetLastResult(const MyDataGroup& player) override;
};

// Victory or defeat, and the rating, which moves when the server has counted the battle. It never closes: the only way on is home.
class PVPUIPanelBattleResult : public UIPanelBase {
 public:
  // What shows after a victory, and after a defeat.
  std::array<Ref<Object>, 2> ribbons;
  Ref<PVPStanding> standing;
  Ref<Text> verdict, change;

  void OnStart() override;
  void Show(bool isLose);
  void BackToMainScene();
  void ClosePanel() override {}
  void StepBack() override { BackToMainScene(); }

 private:
  void ShowNewRating();

  int ratingBefore_ = 0;
};

PVPUIPanelBattleResult& AddPVPResultPanel(Object& canvas);
