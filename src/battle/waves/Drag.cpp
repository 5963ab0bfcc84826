#include "battle/waves/Drag.h"

#include <utility>

#include "app/helpers/IfPresent.h"
#include "battle/camera/CameraControl.h"
#include "engine/draw/Camera.h"
#include "engine/draw/SpriteRenderer.h"
#include "engine/input/Collider.h"
#include "engine/input/Input.h"

namespace {

Vec2 PointerInWorld() { return Camera::Main->WorldPoint(Input::PointerPosition()); }

}  // namespace

void Drag::Grab() {
  isHeld_ = true;
  offset = object().Parent()->Position() - PointerInWorld();
  IfPresent(&CameraControl::SetCanMove, false);
}

void Drag::OnUpdate() {
  if (!isHeld_) return;
  object().Parent()->SetPosition(PointerInWorld() + offset);
  if (!Input::PointerHeld()) Release();
}

// The body goes back to the pool, and whoever has it next is an ordinary enemy.
void Drag::OnDisable() {
  Release();
  object().Destroy();
}

void Drag::Release() {
  if (std::exchange(isHeld_, false)) IfPresent(&CameraControl::SetCanMove, true);
}

void AddDrag(Object& unit) {
  const BuildScope building;
  Object& handle = unit.AddChild("Drag point");
  AddSprite(handle, "effects/ring").size = Vec2{1.4f, 0.5f};
  handle.Add<Collider>(Rect{-0.7f, -0.3f, 1.4f, 1.6f}).onPress.Add(&handle.Add<Drag>(), &Drag::Grab);
}
