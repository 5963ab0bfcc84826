#include "battle/effects/VisualParticleController.h"

#include "battle/effects/VFXController.h"
#include "engine/draw/Screen.h"
#include "engine/draw/SpriteRenderer.h"

namespace {

constexpr float kSpinShare = 0.2f;
constexpr float kBehindSeconds = 0.3f;
constexpr int kOverTrails = 1;

}  // namespace

// The spin follows from the time since the launch, so a flight that nobody draws costs nothing.
class BulletPicture : public SpriteRenderer {
 public:
  float degreesPerSecond = 0;
  int64_t launchStep = 0;

  void Draw(Painter& painter) override {
    const Transform own = painter.toScreen;
    painter.toScreen = own * Transform::Of({}, -degreesPerSecond * static_cast<float>(Time::Steps() - launchStep) * Time::kStep);
    SpriteRenderer::Draw(painter);
    painter.toScreen = own;
  }
};

BulletPicture& VisualParticleController::Picture() {
  if (!picture_) {
    picture_ = &object().Add<BulletPicture>();
    picture_->sorting = {SortingLayer::Effect, kOverTrails};
  }
  return *picture_;
}

void VisualParticleController::SetVFX(VFXController& vfxController, const Effect& bulletVFX) { vfxController.Init(bulletVFX); }

void VisualParticleController::ClearVFX(VFXController& vfxController) { vfxController.ClearParticleObj(); }

void VisualParticleController::ChangeSprite(Sprite sprite, bool isFlip) {
  BulletPicture& picture = Picture();
  picture.sprite = sprite;
  picture.flipX = isFlip;
  picture.launchStep = Time::Steps();
}

void VisualParticleController::ResetSprite() { ChangeSprite({}, false); }

void VisualParticleController::SetRotate(bool value, int speed) {
  Picture().degreesPerSecond = value ? static_cast<float>(speed) * kSpinShare : 0;
}

void VisualParticleController::ChangeOrderLayerSprite() {
  if (!Screen::IsWatched()) return;
  Picture().sorting.order = -1;
  CancelDelayedCalls();
  After(kBehindSeconds, [this] { Picture().sorting.order = kOverTrails; });
}
