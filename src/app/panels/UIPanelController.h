#pragma once

#include "app/panels/UIPanelControllerBase.h"

class AutoSkillPanel;
class BattleResultSimple;
class DetailPanelHomecoming;
class DetailUnitPanel;
class DevCheat;
class LockDetailPanel;
class MenuBuffGridPanel;
class MenuListPanel;
class NormalDetailPanel;
class PromoteUnitPanel;
class SettingControl;
class ShowDetailUnitUI;
class UIAutoPlayTime;
class UIBlackMarketPanel;
class UIEndBattleLand;
class UIEndBattleWorldBoss;
class UIHpGageWorldBoss;
class UIInventoryPanel;
class UIItemDetailPanel;
class UILootBoxPanel;
class UIMarketPanel;
class UIWorldBossPanel;

// The main scene's panel stack, and where code finds the panels of other features. Whoever builds one sets its field.
class UIPanelController : public UIPanelControllerBase {
 public:
  static inline Ref<UIPanelController> Instance;

  // The castle and its collections
  Ref<MenuListPanel> menuListPanel;
  Ref<DetailUnitPanel> detailUnitPanel;
  Ref<PromoteUnitPanel> promoteUnitPanel;
  Ref<AutoSkillPanel> autoSkillPanel;
  Ref<LockDetailPanel> lockDetailPanel;
  Ref<BattleResultSimple> battleResult;

  // Items
  Ref<UIInventoryPanel> inventoryPanel;
  Ref<UIItemDetailPanel> uiItemDetailPanel;
  Ref<UILootBoxPanel> lootBoxPanel;

  // The town
  Ref<NormalDetailPanel> skillWavePanel;
  Ref<MenuBuffGridPanel> buffGridPanel;
  Ref<DetailPanelHomecoming> panelHomecoming;
  Ref<ShowDetailUnitUI> showDetailUnitUI;

  // Bosses and lands
  Ref<UIWorldBossPanel> uiWorldBossPanel;
  Ref<UIHpGageWorldBoss> hpGageWorldBoss;
  Ref<UIEndBattleWorldBoss> endBattleWorldBoss;
  Ref<UIEndBattleLand> endBattleLand;

  // Markets and banked time
  Ref<UIMarketPanel> marketPanel;
  Ref<UIBlackMarketPanel> blackMarketPanel;
  Ref<UIAutoPlayTime> autoPlayTime;

  // The player, and the developers
  Ref<SettingControl> settingPanel;
  Ref<DevCheat> devCheatPanel;

  void OnCreate() override { Current = Instance = this; }
};
