#pragma once

#include "app/panels/UIPanelBase.h"
#include "app/widgets/ButtonDynamic.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

class WorldMapLandData;

// After the battle for a land: what it has brought, and the ways back to the castle and to the map.
class UIEndBattleLand : public UIPanelBase {
 public:
  Ref<Text> statusTxt, detailTxt;
  Ref<Image> ribbon, island;
  Ref<Object> cheering, consoling, flag, rewards;
  Ref<ButtonDynamic> goToCastle, goToMap;

  void OnStart() override;

  using UIPanelBase::OpenPanel;
  void OpenPanel(const WorldMapLandData& land, bool isWin);
  // However it is closed, the castle comes home.
  void ClosePanel() override;
};

UIEndBattleLand& AddLandResult(Object& canvas);
