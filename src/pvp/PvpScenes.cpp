#include "pvp/PvpScenes.h"

#include "app/scenes/MainScene.h"
#include "app/widgets/ButtonDynamic.h"
#include "battle/hud/Shortcuts.h"
#include "engine/core/Scenes.h"
#include "pvp/menu/PVPUIPanelToBattlePVP.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/rivals/PVPDataDefenders.h"
#include "pvp/rivals/PVPMatchMaking.h"

void AddPvp(const MainScene& scene) {
  if (!PVPDataController::instance) {
    Object& records = Scenes::Survivors().AddChild("PVP records");
    records.Add<PVPDataController>();
    records.Add<PVPDataDefenders>();
  }
  scene.services.AddChild<PVPMatchMaking>("PVP matchmaking");

  PVPUIPanelToBattlePVP& menu = AddArenaPanel(scene.panels);
  menu.pvpBtn = &AddShortcut(scene, Shortcut::Pvp);
  menu.pvpBtn->SetBTNAction(&menu, [&menu] { menu.OpenPanel(); });
}
