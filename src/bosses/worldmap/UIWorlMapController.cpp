/*
 * Builds and runs the controls that lie over the map. The purse follows the Changed signal of
 * CurrencyStorages, while the slider is only created here and gets tied to the camera by
 * BuildWorldMapScene. Closing takes two steps: ClosePanel asks WorldMapSystem to close the map,
 * and its closing routine calls Leave to take the controls away.
 */
#include "bosses/worldmap/UIWorlMapController.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/scenes/CanvasOrder.h"
#include "bosses/worldmap/CameraWorldMap.h"
#include "bosses/worldmap/UICollectCurrencyTime.h"
#include "bosses/worldmap/UIDetailLand.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/Widget.h"
#include "player/wallet/CurrencyStorages.h"

void UIWorlMapController::OnCreate() {
  Instance = this;
  CurrencyStorages::Instance->Changed.Add(this, &UIWorlMapController::ShowPurse);
  // Writes to both texts right away, so they must have been set by the time OnCreate runs.
  ShowPurse();
}

void UIWorlMapController::ShowPurse() {
  coinText->text = ExtensionNumberFormat::FormatValue(CurrencyStorages::Instance->Coin());
  crystalText->text = ExtensionNumberFormat::FormatValue(CurrencyStorages::Instance->Crystal());
}

void UIWorlMapController::ClosePanel() { WorldMapSystem::Instance->CloseWorldMap(); }

// Calls the base class directly, because the override above only passes the wish on to
// WorldMapSystem and would leave this panel open. The details are a panel of their own and are
// closed first.
void UIWorlMapController::Leave() {
  uiDetailLand->CloseIfOpen();
  UIPanelBase::ClosePanel();
}

UIWorlMapController& AddWorldMapControls(Object& root) {
  using enum Anchor;
  auto& screen = AddCanvas(root, "Map canvas", CanvasOrder::kWorldMap).object().Add<UIWorlMapController>();
  screen.isUseBlackPlate = false;
  Widget& controls = AddGroup(screen.object(), "World map");
  controls.keepsToSafeArea = true;
  screen.myPanel = &controls.object();

  Theme::AddRibbon(controls, "World map", Tone::Teal, {76, 20, 340, 62, TopLeft});
  Theme::AddPlate(controls, "Purse plate", {1356, -40, 604, 132, TopRight});
  screen.coinText = &Theme::AddPill(controls, "Coins", "icons/coin", {1380, 20, 190, 50, TopRight});
  screen.crystalText = &Theme::AddPill(controls, "Crystals", "icons/gem", {1610, 20, 190, 50, TopRight});
  // Takes the same path as any other call of ClosePanel, so the button and the panel's other ways
  // of closing end alike.
  Theme::AddTile(controls, "Close map", "icons/close", Tone::Coral, Box::Around({1866, 46}, {74, 74}, TopRight)).SetBTNAction([&screen] {
    screen.ClosePanel();
  });

  Image& zoom = Theme::AddPlate(controls, "Zoom plate", {24, 976, 500, 76, BottomLeft});
  Theme::AddIcon(zoom, "map/closer", {46, 38}, 56);
  Theme::AddIcon(zoom, "map/farther", {454, 38}, 56);
  screen.sliderZoom = &Theme::AddSlider(zoom, "Zoom", {110, 13, 280, 50});
  // The slider has the camera's own range, so its value can go to CameraWorldMap::Zoom and back
  // without conversion.
  screen.sliderZoom->min = CameraWorldMap::zoomMin;
  screen.sliderZoom->max = CameraWorldMap::zoomMax;

  AddLandIncome(controls);
  screen.uiDetailLand = &AddLandDetails(controls);
  return screen;
}
