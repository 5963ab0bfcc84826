#pragma once

#include "app/panels/UIPanelBase.h"
#include "app/widgets/ButtonDynamic.h"
#include "engine/figures/SkeletonGraphic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

class WorldMapLandData;

// One land, beside its island: how hard it is and what winning it brings or, once it is won, what it pays and what its next level costs.
class UIDetailLand : public UIPanelBase {
 public:
  Ref<Text> pointNameTxt, bossNameText, powerRecTxt, powerPlayerTxt, benefitHeadTxt, benefitTxt, rewardTxt, nextRewardTxt;
  Ref<Image> map, view, levelFill;
  Ref<SkeletonGraphic> skeletonGraphic;
  Ref<Object> unConquer, conquer, clearRewards, maxLevel;
  Ref<ButtonDynamic> battleBtn, upgradeBtn;

  void OnStart() override;

  void OpenDetail(const WorldMapLandData& land);
  bool IsOpening(const WorldMapLandData& land) const { return IsActivePanel() && land_ == &land; }

 private:
  void Refresh();
  void ShowFoes();
  void ShowPrize();
  void ShowProfit(int level);
  void UpgradeMyLand();

  const WorldMapLandData* land_ = nullptr;
};

UIDetailLand& AddLandDetails(Object& parent);
