#include "app/panels/PanelWarmUp.h"

#include "app/panels/UIBlackPlateController.h"
#include "app/panels/UIPanelControllerBase.h"
#include "app/sound/SoundControl.h"
#include "engine/core/Scenes.h"

namespace {

void AllowUISounds(bool allow) {
  if (SoundControl::Instance) SoundControl::Instance->canPlayUISound = allow;
}

}  // namespace

Routine PanelWarmUp::OpenEachOnce() {
  AllowUISounds(false);
  const std::vector<UIPanelBase*> found = Scenes::FindAll<UIPanelBase>();
  const std::vector<Ref<UIPanelBase>> panels(found.rbegin(), found.rend());
  co_await EndOfFrame();

  // A notice may be showing already, and must stay.
  for (UIPanelBase* panel : panels) {
    if (!panel || panel->IsActivePanel()) continue;
    Guard("first opening", &typeid(*panel), [&] {
      panel->OriginalOpen();
      panel->OriginalClose();
    });
    co_await EndOfFrame();
  }
  const Ref<UIPanelControllerBase> stack = UIPanelControllerBase::Current;
  if (UIBlackPlateController::Instance && stack && stack->IsZeroPanel()) UIBlackPlateController::Instance->ResetBlackPlate();
  co_await EndOfFrame();
  AllowUISounds(true);
  co_await EndOfFrame();
  if (stack) stack->OnReactiveUIPanelCompleted();
}
