#include "bosses/screens/WorldBossVFXButton.h"

#include <utility>

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "battle/effects/ParticleManager.h"
#include "bosses/screens/UIWorldBossPanel.h"
#include "collections/upgrades/FastUpgrade.h"
#include "definitions/bosses/DataWorldBoss.h"

namespace {

bool IsNothingOpen() { return UIPanelController::Instance->IsZeroPanel() && !FastUpgrade::Instance->panel0.root->IsActive(); }

}  // namespace

void WorldBossVFXButton::Want(bool isShown) {
  isDisplayVfx_ = isShown;
  isDue_ = true;
}

void WorldBossVFXButton::OnLateUpdate() {
  if (!std::exchange(isDue_, false)) return;
  const std::vector<const DataWorldBoss*> bosses = UIWorldBossPanel::UnlockedBosses();
  const bool hasBoss = !bosses.empty() && !ParticleManager::isParticleEffect;
  headIcon->SetVisible(hasBoss);
  if (hasBoss) headIcon->sprite = bosses.back()->headIcon;
  effectPlace->SetActive(hasBoss && isDisplayVfx_ && IsNothingOpen());
  effectPlace->DestroyChildren();
  if (effectPlace->IsActive()) ParticleManager::InstantiateParticle(bosses.back()->shortcutVFX, *effectPlace);
}

WorldBossVFXButton& AddWorldBossLure(Object& tile) {
  auto& lure = tile.Add<WorldBossVFXButton>();
  lure.effectPlace = &tile.AddChild("Effect", {50, 6});
  lure.effectPlace->SetAsFirstSibling();
  lure.headIcon = &Theme::AddIcon(tile, {}, {50, 30}, 112);
  lure.headIcon->SetVisible(false);
  return lure;
}
