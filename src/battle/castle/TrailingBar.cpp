#include "battle/castle/TrailingBar.h"

#include "app/helpers/Extension.h"
#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"

namespace {

constexpr float kTrailSeconds = 0.5f;

}  // namespace

void ShowTrailingFill(Image* bar, Image* trail, float fill) {
  if (bar) bar->fill = fill;
  if (!trail) return;
  Tween::StopAll(*trail);
  if (trail->fill != fill) Extension::SliderBarUpdate(*trail, trail->fill, fill, kTrailSeconds);
}
