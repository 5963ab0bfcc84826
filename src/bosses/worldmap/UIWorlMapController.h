#pragma once

#include "app/panels/UIPanelBase.h"
#include "engine/ui/Slider.h"
#include "engine/ui/Text.h"

class UIDetailLand;

// What lies over the world map: the way back, the zoom, the purse, the lands' income and a land's details. It is a panel, so that the back
// key leads out of the map.
class UIWorlMapController : public UIPanelBase {
 public:
  static inline Ref<UIWorlMapController> Instance;

  Ref<UIDetailLand> uiDetailLand;
  Ref<Slider> sliderZoom;
  Ref<Text> coinText, crystalText;

  void OnCreate() override;
  // Closes the whole map.
  void ClosePanel() override;
  // Takes only the controls away.
  void Leave();

 private:
  void ShowPurse();
};

UIWorlMapController& AddWorldMapControls(Object& root);
