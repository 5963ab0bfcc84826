// The game's table of contents: everything that stands in the main scene, in the order in which it is created.

#include "app/scenes/MainScene.h"
#include "app/panels/PanelScenes.h"
#include "app/panels/PanelWarmUp.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/CanvasOrder.h"
#include "app/scenes/GameStartControl.h"
#include "app/settings/FPSCounter.h"
#include "app/settings/GameSetting.h"
#include "app/settings/OptionTestPerformance.h"
#include "app/settings/SettingControl.h"
#include "app/sound/SoundControl.h"
#include "battle/camera/Scenery.h"
#include "battle/effects/EffectServices.h"
#include "battle/field/Battlefield.h"
#include "battle/hud/UIFlowManager.h"
#include "bosses/BossScenes.h"
#include "collections/CollectionScenes.h"
#include "collections/CollectionScreens.h"
#include "community/CommunityScenes.h"
#include "devtools/cheats/CheatWindow.h"
#include "engine/draw/Camera.h"
#include "engine/ui/Widgets.h"
#include "game/order/BackKey.h"
#include "game/scenes/DefinitionScenes.h"
#include "game/scenes/GameScenes.h"
#include "game/scenes/MainHud.h"
#include "game/scenes/WaveScenes.h"
#include "live/LiveScenes.h"
#include "player/PlayerScenes.h"
#include "pvp/PvpScenes.h"
#include "skills/SkillScenes.h"
#include "skills/effects/UIBuffCollector.h"
#include "town/TownScenes.h"

namespace {

void AddAppServices(const MainScene& scene) {
  scene.services.AddChild<GameSetting>("Game setting");
  scene.services.AddChild<OptionTestPerformance>("Performance shortcuts");
  scene.services.AddChild<FPSCounter>("Frame rate");
  scene.services.AddChild<LowMemoryHandle>("Low memory");
  scene.services.AddChild<UIFlowManager>("Interface flow");
  AddSoundControl(scene.services);
}

void AddDefinitions(const MainScene& scene) {
  AddDefinitionStores(scene.services);
  AddRemoteTests(scene.services);
}

void AddPlayer(const MainScene& scene) {
  AddPlayerSession(scene.services, scene.notices);
  AddPlayerPossessions(scene.services);
}

void AddWorld(const MainScene& scene) { AddCameraAndScenery(scene.world); }

void AddBattle(const MainScene& scene) {
  AddEffectServices(scene.world);
  AddBattleFlow(scene.services, scene.hud);
  AddBattlefield(scene.world);
  AddCastles(scene.world);
  AddSkillServices(scene.world);
}

void AddCollections(const MainScene& scene) { AddCastleCollections(scene.world, scene.panels); }

void AddHud(const MainScene& scene) {
  AddMainHud(scene);
  AddBuffPanel(scene.hud);
}

void AddAppPanels(const MainScene& scene) {
  scene.registry.settingPanel = &AddSettings(scene.panels);
  AddCheats(scene);
  AddPanelServices(scene.registry, scene.notices);
  AddBackKey(scene);
  scene.services.AddChild<PanelWarmUp>("Panel warm-up");
}

void AddStartControl(const MainScene& scene) {
  auto& start = scene.services.AddChild<GameStartControl>("Start");
  start.closeObjOnIntroList = {&scene.hud};
  for (const Camera* camera : scene.world.GetAllInChildren<Camera>()) start.closeObjOnIntroList.emplace_back(&camera->object());
}

// Later panels lie over earlier ones.
constexpr std::array kSteps{AddAppServices, AddDefinitions,       AddPlayer,      AddWorld,  AddBattle, AddCollections,
                            AddHud,         AddCollectionScreens, AddTown,        AddBosses, AddLive,   AddCommunity,
                            AddPvp,         AddAppPanels,         AddStartControl};

}  // namespace

Routine BuildMainScene(SceneBuilder builder) {
  Object& root = builder.Root();
  Object& services = root.AddChild("Services");
  Object& world = root.AddChild("World");
  Widget& hud = AddGroup(AddCanvas(root, "HUD canvas", CanvasOrder::kHud), "HUD");
  hud.keepsToSafeArea = true;
  HudParts hudParts;
  const MainScene scene{services,
                        world,
                        hud,
                        AddCanvas(root, "Panel canvas", CanvasOrder::kPanels),
                        AddCanvas(root, "Notice canvas", CanvasOrder::kNotices),
                        services.AddChild<UIPanelController>("Panels"),
                        hudParts};
  for (size_t step = 0; step < kSteps.size(); ++step) {
    kSteps[step](scene);
    co_await builder.Step(static_cast<float>(step + 1) / kSteps.size());
  }
}
