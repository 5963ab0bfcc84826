#include "collections/unlocks/LockDetailPanel.h"

#include "app/Theme.h"
#include "app/panels/UIPanelControllerBase.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/unlocks/DataUnlockUnit.h"

void LockDetailPanel::OpenPanel(const IUnitLock& unitLock, std::string_view head) {
  const std::string& key = unitLock.LockKey();
  if (!UnlockUnitExtension::IsWorldMapUnlock(key)) return OpenPanelUnitLock(head, UnlockUnitExtension::GetDescription(key));
  const WorldMapLandData* land = DataWorldMapPoints::Instance().FindOnUnlock(key);
  OpenPanelUnitLock(head, land ? "Play World Map Point " + land->namePoint + " to Unlock this" : key + " No Data To Unlock !!!");
  goToBTN->Visible(land && WorldMapSystem::IsOffered());
  goToBTN->SetBTNAction([land] {
    UIPanelControllerBase::Current->CloseAllPanel();
    WorldMapSystem::Instance->LoadAdditiveSceneWorldMap(land);
  });
}

void LockDetailPanel::OpenPanelUnitLock(std::string_view head, std::string_view description) {
  headTxt->text = head;
  detailTxt->text = description;
  goToBTN->Visible(false);
  object().SetAsLastSibling();
  OpenPanel();
}

LockDetailPanel& AddLockDetailPanel(Object& canvas) {
  constexpr Vec2 kSize{680, 470};
  auto [panel, window] = Theme::AddWindow<LockDetailPanel>(canvas, "Locked", kSize, false);
  Theme::AddIcon(window, "icons/lock", {kSize.x / 2, 124}, 140);
  panel.headTxt = &AddText(window, "", {44, 186, -44, 56}, Theme::kTitle.Sized(44).Rich());
  panel.detailTxt = &AddText(window, "", {50, 242, -50, 76}, Theme::kBody.Sized(28).Aligned(Align::Center).Rich());
  Layout& buttons = AddRow(window, "Buttons", {0, kSize.y - 138, kSize.x, 84}, 28, 0.5f);
  panel.goToBTN = &Theme::AddButton(buttons, "Go to", Tone::Blue, {0, 0, 252, 84}, "icons/map");
  Theme::AddButton(buttons, "OK", Tone::Green, {0, 0, 252, 84}).SetBTNAction([&panel = panel] { panel.ClosePanel(); });
  return panel;
}
