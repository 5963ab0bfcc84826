#include "skills/status/ChangeMaterialWithProc.h"

#include "battle/figures/UnitAnimationController.h"
#include "battle/units/IClone.h"
#include "engine/figures/SkeletonAnimation.h"

namespace ChangeMaterialWithProc {
namespace {

Color ColorOf(ProcAttack proc) {
  switch (proc) {
    case ProcAttack::Freeze:
      return {0.35f, 0.5f, 1};
    case ProcAttack::Slow:
      return {0.3f, 0.7f, 1};
    case ProcAttack::Burn:
      return {1, 0.3f, 0.3f};
    case ProcAttack::Poison:
      return {0.2f, 1, 0.2f};
    case ProcAttack::Blind:
      return {0.5f, 0.5f, 0.5f};
    case ProcAttack::Charm:
      return {0.4f, 0.1f, 0.4f};
    default:
      return {};
  }
}

}  // namespace

bool HasColor(ProcAttack proc) { return ColorOf(proc) != Color{}; }

void ChangeColorWhitProc(IClone& unit, ProcAttack proc) {
  const UnitAnimationController* animation = unit.UnitAnimationController();
  if (animation && animation->skeletonAnimation) animation->skeletonAnimation->color = ColorOf(proc);
}

}  // namespace ChangeMaterialWithProc
