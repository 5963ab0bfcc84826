// The game's table of contents: everything that stands in the main scene, in the order in which it is created.

#include "app/Theme.h"
#include "app/panels/UIBlackPlateController.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/GameScenes.h"
#include "app/scenes/GameStartControl.h"
#include "app/settings/FPSCounter.h"
#include "app/settings/GameSetting.h"
#include "app/settings/OptionTestPerformance.h"
#include "app/settings/SettingControl.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/UIHideHUD.h"
#include "app/widgets/UILoadingPanel.h"
#include "battle/camera/Scenery.h"
#include "battle/effects/EffectServices.h"
#include "battle/field/Battlefield.h"
#include "battle/hud/MainHud.h"
#include "battle/hud/UIFlowManager.h"
#include "battle/waves/WaveScenes.h"
#include "collections/CollectionScenes.h"
#include "collections/CollectionScreens.h"
#include "definitions/DefinitionScenes.h"
#include "devtools/Tester.h"
#include "engine/draw/Camera.h"
#include "player/PlayerPossessions.h"
#include "player/PlayerScenes.h"
#include "skills/SkillScenes.h"
#include "skills/effects/UIBuffCollector.h"

namespace {

// The shelves that the scene's objects are put on.
struct MainScene {
  // What has no looks. Always active.
  Object& services;
  // What the camera sees.
  Object& world;
  // Canvases, from back to front. The HUD keeps clear of a screen's notches, and is switched off while the story is told.
  Object& hud;
  Object& panels;
  Object& notices;
};

void AddAppServices(const MainScene& scene) {
  scene.services.AddChild<GameSetting>("Game setting");
  scene.services.AddChild<OptionTestPerformance>("Performance shortcuts");
  scene.services.AddChild<FPSCounter>("Frame rate");
  scene.services.AddChild<LowMemoryHandle>("Low memory");
  scene.services.AddChild<UIFlowManager>("Interface flow");
  scene.services.AddChild<UIHideHUD>("HUD groups");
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
  AddMainHud(scene.services, scene.hud, scene.panels);
  AddBuffPanel(scene.hud);
}

// Later panels lie over earlier ones.
void AddPanels(const MainScene& scene) {
  auto& panels = scene.services.AddChild<UIPanelController>("Panels");
  panels.object().Add<KeyboardHandleInput>();
  scene.services.AddChild<UIBlackPlateController>("Shades").blackPlatePrefab = Theme::AddShade;
  AddCollectionScreens(panels, scene.world, scene.hud, scene.panels);
  panels.settingPanel = &AddSettings(scene.panels);
  AddTester(scene.panels);
  panels.confirmPanel = &AddConfirmPanel(scene.notices);
  AddNotifications(scene.notices);
  AddLoadingPanel(scene.notices);
}

void AddStartControl(const MainScene& scene) {
  auto& start = scene.services.AddChild<GameStartControl>("Start");
  start.closeObjOnIntroList = {&scene.hud};
  for (const Camera* camera : scene.world.GetAllInChildren<Camera>()) start.closeObjOnIntroList.emplace_back(&camera->object());
}

constexpr std::array kSteps{AddAppServices, AddDefinitions, AddPlayer, AddWorld,       AddBattle,
                            AddCollections, AddHud,         AddPanels, AddStartControl};

}  // namespace

Routine BuildMainScene(SceneBuilder builder) {
  Object& root = builder.Root();
  Object& services = root.AddChild("Services");
  Object& world = root.AddChild("World");
  Widget& hud = AddGroup(AddCanvas(root, "HUD canvas", CanvasOrder::kHud), "HUD");
  hud.keepsToSafeArea = true;
  const MainScene scene{services, world, hud, AddCanvas(root, "Panel canvas", CanvasOrder::kPanels),
                        AddCanvas(root, "Notice canvas", CanvasOrder::kNotices)};
  for (size_t step = 0; step < kSteps.size(); ++step) {
    kSteps[step](scene);
    co_await builder.Step(static_cast<float>(step + 1) / kSteps.size());
  }
}
