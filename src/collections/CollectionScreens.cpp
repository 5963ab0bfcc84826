#include "collections/CollectionScreens.h"

#include "app/panels/UIPanelController.h"
#include "battle/hud/VictoryBanner.h"
#include "collections/castle/UpgradeButton.h"
#include "collections/details/DetailUnitPanel.h"
#include "collections/details/HeroDetailPanel.h"
#include "collections/details/TowerDetailPanel.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/towers/TowerCollectorControl.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "collections/upgrades/FastUpgrade.h"
#include "engine/ui/Widget.h"

namespace {

template <class Panel>
void AddDetailPanel(TierUnitCollector& row, DetailUnitPanel& page) {
  Panel& panel = row.object().Add<Panel>();
  panel.view = &page;
  panel.collectorControl = &row;
  row.detailPanel = &panel;
}

}  // namespace

void AddCollectionScreens(UIPanelController& panels, Object& world, Object& hud, Object& canvas) {
  const BuildScope building;
  MenuListPanel& list = AddMenuListPanel(canvas);
  list.infoCoinPanel = hud.Find("Purse")->Get<Widget>();
  list.object().Add<MenuUnitPopupPanel>().listPanel = &list;
  panels.menuListPanel = &list;

  DetailUnitPanel& page = AddDetailUnitPanel(list.MyPanel());
  AddDetailPanel<HeroDetailPanel>(*world.GetInChildren<HeroCollectorControl>(), page);
  AddDetailPanel<TowerDetailPanel>(*world.GetInChildren<TowerCollectorControl>(), page);

  // Each row stands above the buttons that it hurries.
  auto& fast = list.object().Add<FastUpgrade>();
  Object& upgradeButtons = *hud.GetInChildren<UpgradeButton>()->object().Parent();
  fast.panel0 = AddFastUpgradePanel(upgradeButtons, {300, -62}, [&fast] { fast.ClosePreUpgradePanel0(); });
  fast.panel1 = AddFastUpgradePanel(page.object(), {916, 664});
  list.Closed.Add(&page, &DetailUnitPanel::ClearDetail);
  list.Closed.Add(&fast, &FastUpgrade::ClosePreUpgradePanel1);

  panels.lockDetailPanel = &AddLockDetailPanel(canvas);
  AddNewUnlockPanel(canvas).victoryBanner = hud.GetInChildren<VictoryBanner>()->banner;
}
