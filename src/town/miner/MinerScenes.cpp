#include "town/miner/MinerScenes.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/scenes/MainScene.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/hud/HudPieces.h"
#include "battle/hud/Shortcuts.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "engine/draw/WorldText.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "engine/tween/Tween.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingCollectControl.h"
#include "town/buildings/BuildingSkeletonController.h"
#include "town/miner/MinerControl.h"
#include "town/miner/UIIdleResource.h"
#include "town/miner/UIMiner.h"

namespace {

ButtonDynamic& AddBubble(Object& hud, Vec2 mine) {
  Widget& pin = AddGroup(hud, "Over the mine", {0, 0, 190, 104});
  // Behind the buttons of the main screen.
  pin.object().SetAsFirstSibling();
  KeepAtWorldPoint(pin, mine + Vec2{0, 2.75f});
  ButtonDynamic& bubble = Theme::AddPictureButton(AddGroup(pin, "Bob"), "Mined", "town/bubble", Box::Fill());
  Theme::AddIcon(bubble.object(), "icons/coin", {42, 41}, 56);
  bubble.text = &AddText(bubble.object(), "", {68, 14, 106, 52}, Theme::kTitle.Sized(32));
  Object& bob = *bubble.object().Parent();
  Tween::LocalMoveY(bob, bob.localPosition.y - 8, 0.9f).SetEase(Ease::InOutSine).Repeat(Tween::kForever, true).InRealTime();
  return bubble;
}

}  // namespace

void AddMiner(const MainScene& scene) {
  // Without workers there is no mine. The check of definitions has reported it.
  if (MinerControl::WorkerTypes().empty()) return;
  const auto& town = scene.Get<BuildingCollectControl>();
  auto& mine = scene.services.AddChild<MinerControl>("Mine");
  mine.minerUnitCollector = &town.grounds->AddChild("Workers");
  mine.homePosition = town.layout.workersHome;
  mine.minePosition = town.layout.diggings;

  UIMiner& panel = AddMinerPanel(scene.panels);
  const auto enter = [&panel] {
    BuildingCollectControl::TurnToTown();
    panel.OpenPanel();
    IfPresent(&CloudAnalyticsLogController::SentLogBuildingOpenPanel, "Miner");
  };
  BuildingSkeletonController& house = AddHouse(*town.scenery, "Mine", Figure("town-figures/mine"));
  house.StandAt(town.layout.mine);
  // The cart stands where its name would.
  house.nameText->SetEnabled(false);
  house.Tapped.Add(&panel, enter);
  ButtonDynamic& shortcut = AddShortcut(scene, Shortcut::Miner);
  shortcut.SetBTNAction(&panel, enter);

  UIIdleResource& finds = AddIdleResourcePanel(scene.panels);
  finds.collectButton = &AddBubble(*scene.hudParts.prepare, town.layout.mine.position);
  finds.notificationPoint = &AddShortcutBadge(shortcut);
  for (ButtonDynamic* button : {finds.collectButton.Get(), panel.collectButton.Get()})
    button->SetBTNAction(&finds, [&finds] { finds.OpenPanel(); });
}

void AddMinerPlayCommands(Play& play) {
  const auto number = [](const Play::Arguments& words) {
    if (words.size() != 1) throw PlayFailure("a number is missing");
    return Saturate<int>(Play::Number(words[0]));
  };
  using Words = const Play::Arguments&;
  play.AddCommand("miner-tickets", [number](Play&, Words words) { CurrencyStorages::Instance->AddMinerTicket(number(words)); });
  play.AddCommand("away", [number](Play&, Words words) { MinerControl::Instance->OfflineCollectResource(number(words)); });
}
