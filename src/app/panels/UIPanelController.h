#pragma once

#include "app/panels/UIPanelControllerBase.h"

class AutoSkillPanel;
class BannerDetailPanel;
class BattleResultSimple;
class DetailPanelHomecoming;
class DetailUnitPanel;
class DevCheat;
class FlagDetailPanel;
class HeroDetailPanel;
class LeaderDetailPanel;
class LockDetailPanel;
class MenuBuffGridPanel;
class MenuListPanel;
class NormalDetailPanel;
class PromoteUnitPanel;
class SettingControl;
class ShowDetailUnitUI;
class TowerDetailPanel;
class UIAutoPlayTime;
class UIBattleSpeedAds;
class UIBlackMarketPanel;
class UIDwarfForgePanel;
class UIEndBattleLand;
class UIEndBattleWorldBoss;
class UIHpGageWorldBoss;
class UIIdleResource;
class UIInventoryPanel;
class UIItemDetailPanel;
class UILootBoxPanel;
class UIMarketPanel;
class UIPlayerProfile;
class UITeamFormat;
class UIWorldBossPanel;
class WorldBossVFXButton;

// The main scene's panel stack, and the one place where code finds a panel. Whoever builds a panel sets its field.
class UIPanelController : public UIPanelControllerBase {
 public:
  static inline Ref<UIPanelController> Instance;

  // The castle and its collections
  Ref<MenuListPanel> menuListPanel, subMenuListPanel;
  Ref<DetailUnitPanel> detailUnitPanel;
  Ref<HeroDetailPanel> heroDetailPanel;
  Ref<LeaderDetailPanel> leaderDetailPanel;
  Ref<TowerDetailPanel> towerDetailPanel;
  Ref<BannerDetailPanel> bannerDetailPanel;
  Ref<FlagDetailPanel> flagDetailPanel;
  Ref<PromoteUnitPanel> promoteUnitPanel;
  Ref<AutoSkillPanel> autoSkillPanel;
  Ref<LockDetailPanel> lockDetailPanel;
  Ref<UITeamFormat> teamFormatPanel;
  Ref<BattleResultSimple> battleResult;

  // Items
  Ref<UIInventoryPanel> inventoryPanel;
  Ref<UIItemDetailPanel> uiItemDetailPanel;
  Ref<UILootBoxPanel> lootBoxPanel;
  Ref<UIDwarfForgePanel> dwarfForgePanel;

  // The town
  Ref<NormalDetailPanel> skillWavePanel;
  Ref<MenuBuffGridPanel> buffGridPanel;
  Ref<UIIdleResource> uiIdleResource;
  Ref<DetailPanelHomecoming> panelHomecoming;
  Ref<ShowDetailUnitUI> showDetailUnitUI;

  // Bosses and lands
  Ref<UIWorldBossPanel> uiWorldBossPanel;
  Ref<UIHpGageWorldBoss> hpGageWorldBoss;
  Ref<UIEndBattleWorldBoss> endBattleWorldBoss;
  Ref<WorldBossVFXButton> worldBossVFXButton;
  Ref<UIEndBattleLand> endBattleLand;

  // Markets and banked time
  Ref<UIMarketPanel> marketPanel;
  Ref<UIBlackMarketPanel> blackMarketPanel;
  Ref<UIAutoPlayTime> autoPlayTime;
  Ref<UIBattleSpeedAds> uiBattleSpeedAds;

  // The player, and the developers
  Ref<SettingControl> settingPanel;
  Ref<UIPlayerProfile> uiPlayerProfile;
  Ref<DevCheat> devCheatPanel;

  void OnCreate() override { Current = Instance = this; }
};
