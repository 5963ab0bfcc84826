#pragma once

#include "app/panels/UIPanelBase.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

class WorldMapLandData;

// After the battle for a land: what it has brought, and the ways to the castle, to the map and, if it was lost, back into the battle.
class UIEndBattleLand : public UIPanelBase {
 public:
  Ref<Text> statusTxt, detailTxt;
  Ref<Image> ribbon, island;
  // One of the two is shown.
  Ref<Object> won, lost;
  Ref<Object> flag, rewards;

  using UIPanelBase::OpenPanel;
  void OpenPanel(const WorldMapLandData& land, bool isWin);
  // However it is closed, the castle comes home.
  void ClosePanel() override;
  void GoToMap();
  void TryAgain();
};

UIEndBattleLand& AddLandResult(Object& canvas);
