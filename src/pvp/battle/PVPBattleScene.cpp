// All that stands in the arena's scene.

#include "app/panels/PanelScenes.h"
#include "app/scenes/CanvasOrder.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/Scenery.h"
#include "battle/effects/EffectServices.h"
#include "battle/field/Battlefield.h"
#include "battle/field/FieldDamage.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/waves/SummonSpawnController.h"
#include "engine/ui/Widgets.h"
#include "player/saving/SessionSystem.h"
#include "pvp/PvpScenes.h"
#include "pvp/battle/PVPField.h"
#include "pvp/battle/PVPGameController.h"
#include "pvp/battle/PVPGameState.h"
#include "pvp/battle/PVPManaController.h"
#include "pvp/battle/PVPUnitsSkillController.h"
#include "pvp/hud/PVPCameraController.h"
#include "pvp/hud/PVPHud.h"
#include "pvp/hud/PVPUIController.h"
#include "pvp/hud/PVPUIPanelBattleResult.h"
#include "pvp/units/PVPCloneCastle.h"
#include "pvp/units/PVPCloneCollector.h"
#include "pvp/units/PVPUnitCollectorControl.h"
#include "skills/SkillScenes.h"

namespace {

void AddServices(Object& services) {
  services.Add<PVPGameController>();
  services.Add<PVPGameState>();
  services.Add<GamePlayTimeController>();
  services.Add<BattleControllerBase>();
  services.Add<PVPManaController>();
  services.Add<PVPUnitsSkillController>();
  // Without it nothing could be saved, not even at quitting. There is no watch on the connection: the battle needs none.
  services.Add<SessionSystem>();

  BgMusicSound& music = AddSoundControl(services).bgMusicSound;
  music.prepareSound = music.battleSound;
}

PVPCloneCollector& AddTeams(Object& world) {
  auto& teams = world.AddChild<PVPCloneCollector>("Teams");
  for (const UnitTag side : kBothSides) teams.sides[side].cloneCastle = &AddPVPCastle(teams.object(), side);
  teams.object().Add<PVPUnitCollectorControl>();
  return teams;
}

}  // namespace

void AddPVPField(Object& world) {
  AddScenery(world, world.AddChild("Camera", {PVPField::kMiddle, 0}).Add<PVPCameraController>());
  AddEffectServices(world);
  AddBattlefield(world);
  AddSkillServices(world);

  FieldDamage& frame = *world.GetInChildren<FieldDamage>();
  frame.pos2YX.x = PVPField::PlaceOf(UnitTag::Enemy, frame.pos1XY).x;
  auto& summons = world.Add<SummonSpawnController>();
  summons.spawnPointEnemyPVP.clear();
  for (const Vec2 point : summons.spawnPoint) summons.spawnPointEnemyPVP.push_back(PVPField::PlaceOf(UnitTag::Enemy, point));
}

Routine BuildPvpScene(SceneBuilder scene) {
  Object& root = scene.Root();
  Object& services = root.AddChild("Services");
  Object& world = root.AddChild("World");
  AddServices(services);
  AddPVPField(world);
  const PVPCloneCollector& teams = AddTeams(world);

  auto& screen = services.AddChild<PVPUIController>("Panels");
  AddPVPHud(AddCanvas(root, "HUD canvas", CanvasOrder::kHud), screen, teams, *services.Get<PVPManaController>());
  screen.panelBattleResult = &AddPVPResultPanel(AddCanvas(root, "Panel canvas", CanvasOrder::kPanels));
  AddPanelServices(screen, AddCanvas(root, "Notice canvas", CanvasOrder::kNotices));
  screen.onBackKey = [&screen] { screen.IsZeroPanel() ? screen.PreExitBattle() : screen.ClosePanel(); };
  co_return;
}
