#include "app/panels/UIPanelController.h"

#include "engine/input/Input.h"

void KeyboardHandleInput::OnLateUpdate() {
  if (Input::KeyReleased(Key::Back) && UIPanelController::Instance) UIPanelController::Instance->ClosePanel();
}
