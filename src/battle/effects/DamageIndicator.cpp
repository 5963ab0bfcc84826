#include "battle/effects/DamageIndicator.h"

#include "battle/effects/DamageIndicateUI.h"
#include "battle/pools/PoolingObjectController.h"
#include "engine/draw/Screen.h"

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
  label->Init(info);
  return label;
}
