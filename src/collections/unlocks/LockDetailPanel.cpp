#include "collections/unlocks/LockDetailPanel.h"

#include "app/Theme.h"
#include "definitions/unlocks/DataUnlockUnit.h"

void LockDetailPanel::OpenPanel(const IUnitLock& unitLock, std::string_view head) {
  const std::string& key = unitLock.LockKey();
  // No land of the world map gives a key yet.
  OpenPanelUnitLock(head,
                    UnlockUnitExtension::IsWorldMapUnlock(key) ? key + " No Data To Unlock !!!" : UnlockUnitExtension::GetDescription(key));
}

void LockDetailPanel::OpenPanelUnitLock(std::string_view head, std::string_view description) {
  headTxt->text = head;
  detailTxt->text = description;
  object().SetAsLastSibling();
  OpenPanel();
}

LockDetailPanel& AddLockDetailPanel(Object& canvas) {
  constexpr Vec2 kSize{680, 470};
  auto [panel, window] = Theme::AddWindow<LockDetailPanel>(canvas, "Locked", kSize, false);
  Theme::AddIcon(window, "icons/lock", {kSize.x / 2, 124}, 140);
  panel.headTxt = &AddText(window, "", {44, 186, -44, 56}, Theme::kTitle.Sized(44).Rich());
  panel.detailTxt = &AddText(window, "", {50, 242, -50, 76}, Theme::kBody.Sized(28).Aligned(Align::Center).Rich());
  Theme::AddButton(window, "OK", Tone::Green, {kSize.x / 2 - 126, kSize.y - 138, 252, 84}).SetBTNAction([&panel = panel] {
    panel.ClosePanel();
  });
  return panel;
}
