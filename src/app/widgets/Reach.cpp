#include "app/widgets/Reach.h"

#include "engine/ui/Button.h"
#include "engine/ui/InterfacePass.h"

bool CanBePressed(const Button* button) {
  if (!button || !button->IsVisible() || !button->interactable) return false;
  const Widget* hit = InterfacePass().Hit(button->ScreenRect().Center());
  return hit && hit->object().IsWithin(*button);
}
