#include "skills/status/ChangeMaterialWithProc.h"

#include "battle/figures/UnitAnimationController.h"
#include "battle/units/IClone.h"
#include "engine/figures/SkeletonAnimation.h"
#include "engine/math/Numbers.h"

namespace ChangeMaterialWithProc {
namespace {

// Pale, because a tint multiplies: a strong one would turn a figure of another hue nearly black.
Color ColorOf(ProcAttack proc) {
  switch (proc) {
    case ProcAttack::Freeze:
      return {0.55f, 0.72f, 1};
    case ProcAttack::Slow:
      return {0.78f, 0.92f, 1};
    case ProcAttack::Burn:
      return {1, 0.8f, 0.68f};
    case ProcAttack::Poison:
      return {0.76f, 1, 0.64f};
    case ProcAttack::Charm:
      return {1, 0.6f, 0.9f};
    default:
      return {};
  }
}

}  // namespace

bool HasColor(ProcAttack proc) { return ColorOf(proc) != Color{}; }

void ChangeColorWhitProc(IClone& unit, ProcAttack proc) {
  const UnitAnimationController* animation = unit.UnitAnimationController();
  SkeletonAnimation* figure = animation ? animation->skeletonAnimation.Get() : nullptr;
  // The taller a boss, the more he keeps of his own colours.
  if (figure) figure->color = Lerp(Color{}, ColorOf(proc), 1 / std::max(1.f, figure->Bounds().Max().y));
}

Sprite SignOf(ProcAttack proc) {
  static const std::vector<Sprite> signs = [] {
    std::vector<Sprite> all;
    for (const ProcAttack kind : EnumValues<ProcAttack>()) all.emplace_back("signs/" + std::string(EnumName(kind)));
    return all;
  }();
  return signs[static_cast<size_t>(proc)];
}

}  // namespace ChangeMaterialWithProc
