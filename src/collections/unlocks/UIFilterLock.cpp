#include "collections/unlocks/UIFilterLock.h"

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/UIMenuBase.h"
#include "collections/unlocks/LockDetailPanel.h"
#include "definitions/unlocks/DataUnlockUnit.h"
#include "player/units/PlayerUnlockUnit.h"

std::string LockHint(const IUnitLock& unitLock) {
  const std::string& key = unitLock.LockKey();
  const auto& waves = DataUnlockUnitCollect::Instance().Data.unlockUnitWaves;
  const auto rule = std::ranges::find(waves, key, &UnlockUnitWave::id);
  return rule == waves.end() ? "Locked" : fmt::format("At wave {}", rule->waveUnlock - 1);
}

void UIFilterLock::InitSet(UIMenuBase& menuBase, const IUnitLock& unitLock, const std::string& head) {
  object().SetActive(!PlayerUnlockUnit::Instance->IsUnlockLock(unitLock));
  if (!IsLocked()) return;
  hint->text = LockHint(unitLock);
  menuBase.myBtn()->SetBTNAction([&unitLock, head] { UIPanelController::Instance->lockDetailPanel->OpenPanel(unitLock, head); });
}

UIFilterLock& AddFilterLock(Object& card) {
  Widget& overlay = AddGroup(card, "Lock");
  overlay.SetVisible(false);
  Theme::AddIcon(overlay, "icons/lock", {140, 38}, 66);
  auto& lock = overlay.object().Add<UIFilterLock>();
  lock.hint = &AddText(overlay, "", {6, 188, -6, 34}, Theme::kLabel.Sized(24).Colored(Theme::kPaleGrey));
  return lock;
}
