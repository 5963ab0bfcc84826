#include "battle/effects/DamageIndicator.h"

#include "battle/effects/DamageIndicateUI.h"
#include "battle/pools/PoolingObjectController.h"
#include "engine/draw/Screen.h"
#include "engine/math/Numbers.h"

namespace {

// Steps of this length round a circle never land near the last few.
constexpr float kGoldenStep = 0.618f;
constexpr float kForgetting = 0.05f;

}  // namespace

DamageIndicateUI* DamageIndicator::DamageIndicate(const InfoDamageIndicate& info, Object& unit) {
  return IsUseIndicate(info) ? CreateDamageIndicate(info, unit) : nullptr;
}

DamageIndicateUI* DamageIndicator::DamageIndicate(int damage, bool isCri, Object& unit) {
  return CreateDamageIndicate({damage, isCri, {}}, unit);
}

DamageIndicateUI* DamageIndicator::CreateDamageIndicate(const InfoDamageIndicate& info, Object& unit) {
  if (!Screen::IsWatched() || !PoolingObjectController::Instance) return nullptr;
  DamageIndicateUI* label = PoolingObjectController::Instance->GetPoolDamageUI();
  if (!label) return nullptr;
  label->unit = &unit;
  const auto damage = static_cast<float>(info.Damage);
  typicalDamage_ = Lerp(typicalDamage_, damage, kForgetting);
  fan_ = std::fmod(fan_ + kGoldenStep, 1.f);
  label->Init(info, 2 * fan_ - 1, damage > 0 ? Clamp01(damage / typicalDamage_) : 1);
  return label;
}
