#include "bosses/screens/WorldBossScreens.h"

#include "app/panels/UIPanelController.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/castle/CastleUnit.h"
#include "battle/hud/Shortcuts.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/screens/UIEndBattleWorldBoss.h"
#include "bosses/screens/UIHpGageWorldBoss.h"
#include "bosses/screens/UIWorldBossPanel.h"
#include "bosses/screens/WorldBossPage.h"
#include "bosses/screens/WorldBossVFXButton.h"
#include "bosses/skills/BossSkillController.h"
#include "bosses/unit/BossPattern.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "engine/play/Play.h"

namespace {

CloneDataBossUnit& BossOfThePlay() {
  CloneDataBossUnit* boss = T_WaveControl::instance->waveConfig->currentWorldBoss;
  if (!boss) throw PlayFailure("no world boss is being fought");
  return *boss;
}

void WaitUnharmed(Play& play, const std::string& deed, const std::function<bool(CloneDataBossUnit&)>& hasBegun) {
  constexpr float kLongestWait = 180;
  CastleUnit& castle = *T_WaveControl::instance->playerCastle();
  const float bossHealth = BossOfThePlay().BossUnit().currentHealth;
  const auto mendAndLook = [&] {
    BossUnit& boss = BossOfThePlay().BossUnit();
    boss.CalcCurrentHPIncomeDMG(boss.currentHealth - bossHealth);
    castle.CalcCurrentHPIncomeDMG(castle.currentHealth - castle.MaxHP());
    return hasBegun(BossOfThePlay());
  };
  play.WaitUntil(mendAndLook, kLongestWait, "the boss did not " + deed);
}

}  // namespace

void AddWorldBosses(const MainScene& scene) {
  scene.Get<EnemySpawnController>().worldBossParent = &scene.world.AddChild("World boss");

  UIPanelController& registry = scene.registry;
  const Ref<UIWorldBossPanel> panel = registry.uiWorldBossPanel = &scene.services.AddChild<UIWorldBossPanel>("World bosses");
  panel->menuListPanel = registry.menuListPanel;
  panel->page = &AddWorldBossPage(*registry.menuListPanel);
  registry.hpGageWorldBoss = &AddWorldBossGauge(*scene.hudParts.battle);
  registry.endBattleWorldBoss = &AddWorldBossResult(scene.panels);

  ButtonDynamic& tile = AddShortcut(scene, Shortcut::WorldBoss);
  tile.SetBTNAction([panel] { panel->OpenPanel(); });
  AddWorldBossLure(tile.object());
}

void AddWorldBossPlayCommands(Play& play) {
  play.AddCommand("boss-casts", [](Play& running, const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("boss-casts needs the id of a skill");
    WaitUnharmed(running, "cast " + words[0], [&](auto& boss) { return boss.BossSkillController().CurrentSkillCasting() == words[0]; });
  });
  play.AddCommand("boss-transforms", [](Play& running, const Play::Arguments&) {
    WaitUnharmed(running, "transform", [](auto& boss) { return boss.BossPattern->IsTransforming; });
  });
  play.AddCommand("boss-health", [](Play&, const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("boss-health needs a percent");
    BossUnit& boss = BossOfThePlay().BossUnit();
    boss.UnitForceDamaged(boss.currentHealth - boss.MaxHP() * Play::Number(words[0]) / 100 + 1, true);
  });
}
