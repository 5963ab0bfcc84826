/*
 * Builds the windows of the collection and ties them to the rows that already stand in the scene.
 * The list panel comes first, because the unit page, the exhibit page and the fast upgrades hang
 * on it. The registry is filled along the way so that other code can find the panels, and the
 * list's Closed event shuts what belongs to its page. The rows and HUD parts are fetched from the
 * scene, so they must exist before the call.
 */
#include "collections/CollectionScreens.h"

#include "app/helpers/IfPresent.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "battle/hud/Shortcuts.h"
#include "collections/banners/BannerCollectorControl.h"
#include "collections/banners/BannerDetailPanel.h"
#include "collections/details/AutoSkillPanel.h"
#include "collections/details/DetailUnitPanel.h"
#include "collections/details/ExhibitPage.h"
#include "collections/details/HeroDetailPanel.h"
#include "collections/details/LeaderDetailPanel.h"
#include "collections/details/TowerDetailPanel.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/flags/FlagDetailPanel.h"
#include "collections/flags/UIFlagSkillIcon.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/promotion/PromoteUnitPanel.h"
#include "collections/results/BattleResultFull.h"
#include "collections/results/BattleResultSimple.h"
#include "collections/towers/TowerCollectorControl.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "collections/upgrades/FastUpgrade.h"
#include "engine/ui/Widget.h"

namespace {

// Adds the panel to the row's object, not to the page, and links both ways: the panel knows its
// row and page, the row its panel. Several rows can therefore share one page, each through a panel
// of its own type.
template <class Panel>
void AddDetailPanel(auto& row, auto& page) {
  Panel& panel = row.object().template Add<Panel>();
  panel.view = &page;
  panel.collectorControl = &row;
  row.detailPanel = &panel;
}

// The simple result is the one in the registry and behind the shortcut; the full one is opened
// from its button. The lambdas capture references to the panels, and each action is given an owner
// as its first argument.
void AddResultScreens(const MainScene& scene) {
  BattleResultSimple& simple = AddBattleResultSimple(scene.panels);
  BattleResultFull& full = AddBattleResultFull(scene.panels);
  scene.registry.battleResult = &simple;
  simple.fullResultBTN->Visible(true);
  simple.fullResultBTN->SetBTNAction(&full, [&full] { full.OpenBattleResult(); });
  AddShortcut(scene, Shortcut::Result).SetBTNAction(&simple, [&simple] { simple.OpenBattleResult(); });
}

}  // namespace

void AddCollectionScreens(const MainScene& scene) {
  const BuildScope building;
  Sprite::Preload("collection/");
  MenuListPanel& list = AddMenuListPanel(scene.panels);
  scene.registry.infoCoinPanel = scene.hudParts.purse;
  list.object().Add<MenuUnitPopupPanel>().listPanel = &list;
  scene.registry.menuListPanel = &list;

  // One page serves heroes, leaders and towers alike. Banners and flags share the list's exhibit
  // page instead.
  DetailUnitPanel& page = AddDetailUnitPanel(list);
  scene.registry.detailUnitPanel = &page;
  AddDetailPanel<HeroDetailPanel>(scene.Get<HeroCollectorControl>(), page);
  AddDetailPanel<LeaderDetailPanel>(scene.Get<LeaderCollectorControl>(), page);
  AddDetailPanel<TowerDetailPanel>(scene.Get<TowerCollectorControl>(), page);
  auto& flags = scene.Get<FlagCollectorControl>();
  AddDetailPanel<BannerDetailPanel>(scene.Get<BannerCollectorControl>(), *list.exhibitPage);
  AddDetailPanel<FlagDetailPanel>(flags, *list.exhibitPage);
  // The icon sits in the battle part of the HUD, while the flag row keeps the pointer to it.
  flags.uiFlagSkillIcon = &AddFlagSkillIcon(*scene.hudParts.battle);

  // Each row stands above the buttons that it hurries.
  auto& fast = list.object().Add<FastUpgrade>();
  // This panel lies among the HUD's upgrade buttons and closes through its own callback. The other
  // one lies on the unit page, gets no callback, and is closed with the list below.
  fast.panel0 = AddFastUpgradePanel(*scene.hudParts.upgrades, {300, -58}, [&fast] { fast.ClosePreUpgradePanel0(); });
  fast.panel1 = AddFastUpgradePanel(page.object(), {856, 664});
  list.Closed.Add(&fast, &FastUpgrade::ClosePreUpgradePanel1);

  // The registry entry has to be set before the Closed lines, which read the panel back from it.
  // The same goes for the skill panel.
  scene.registry.promoteUnitPanel = &AddPromoteUnitPanel(scene.panels);
  scene.registry.autoSkillPanel = &AddAutoSkillPanel(scene.panels);
  // Both are about the unit on the list's page.
  list.Closed.Add(scene.registry.promoteUnitPanel.Get(), &UIPanelBase::CloseIfOpen);
  list.Closed.Add(scene.registry.autoSkillPanel.Get(), &UIPanelBase::CloseIfOpen);

  AddResultScreens(scene);
  scene.registry.lockDetailPanel = &AddLockDetailPanel(scene.panels);
  AddNewUnlockPanel(scene.panels);

  // The formation panel is looked up at the tap, not now, and a tap does nothing if there is none.
  AddShortcut(scene, Shortcut::Teams).SetBTNAction([] { IfPresent(&UITeamFormat::OnClickTeamFormat); });
}
