#include "app/panels/PanelScenes.h"

#include "app/Theme.h"
#include "app/panels/UIBlackPlateController.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelControllerBase.h"
#include "app/widgets/UILoadingPanel.h"
#include "engine/input/Input.h"

namespace {

class KeyboardHandleInput : public Component {
 public:
  void OnLateUpdate() override {
    if (Input::KeyReleased(Key::Back) && UIPanelControllerBase::Current) UIPanelControllerBase::Current->onBackKey();
  }
};

}  // namespace

void AddPanelServices(UIPanelControllerBase& stack, Object& notices) {
  const BuildScope building;
  stack.object().Add<KeyboardHandleInput>();
  stack.object().AddChild<UIBlackPlateController>("Shades").blackPlatePrefab = Theme::AddShade;
  stack.confirmPanel = &AddConfirmPanel(notices);
  AddNotifications(notices);
  AddLoadingPanel(notices);
}
