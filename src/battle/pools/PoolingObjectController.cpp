#include "battle/pools/PoolingObjectController.h"

#include "app/settings/GameSetting.h"
#include "app/settings/OptionTestPerformance.h"
#include "battle/bullets/CloneDataParticleDamage.h"
#include "battle/bullets/ParticleDamageBase.h"
#include "battle/effects/DamageIndicateUI.h"
#include "battle/field/UnitContracts.h"
#include "battle/phases/GameState.h"
#include "battle/units/CloneDataSummonedUnit.h"

namespace {

template <class T>
using Pool = PoolingObjectController::Pool<T>;

// The body lies there a little longer, and whoever still aims at it notices that it is dead.
constexpr float kUnitResetDelay = 0.8f;

template <class T>
void Grow(Pool<T>& pool, int amount) {
  for (int i = 0; i < amount; ++i) {
    T& item = Instantiate(pool.prefab, *pool.parent);
    item.InitForPool();
    pool.items.emplace_back(&item);
  }
}

template <class T>
T* FindFree(Pool<T>& pool, bool (*isFree)(const T&)) {
  const auto search = [&]() -> T* {
    const auto found = std::ranges::find_if(pool.items, [&](const T* item) { return item && isFree(*item); });
    return found == pool.items.end() ? nullptr : found->Get();
  };
  if (T* item = search()) return item;
  Grow(pool, pool.expandPerRound);
  return search();
}

// On weak devices a crowded fight drops labels rather than makes more.
void SizeLabelPool(Pool<DamageIndicateUI>& labels, GraphicSetting setting) {
  labels.initialAmount = setting == GraphicSetting::Low ? 30 : 100;
  labels.expandPerRound = setting == GraphicSetting::Low ? 0 : setting == GraphicSetting::High ? 10 : 5;
}

}  // namespace

void PoolingObjectController::OnStart() {
  SizeLabelPool(DamageIndicateUIs, GameSetting::Instance ? GameSetting::Instance->graphicSetting : GraphicSetting::Default);
  Grow(summonedUnits, summonedUnits.initialAmount);
  Grow(particleDamages, particleDamages.initialAmount);
  Grow(DamageIndicateUIs, DamageIndicateUIs.initialAmount);
  GameState::Instance->EndPhase.Add(this, &PoolingObjectController::EndAllBullets);
}

CloneDataSummonedUnit* PoolingObjectController::GetPoolSummonedUnit() {
  CloneDataSummonedUnit* unit = FindFree(summonedUnits, UnitCheck);
  if (unit) unit->isHandedOut = true;
  return unit;
}

CloneDataParticleDamage* PoolingObjectController::GetPoolParticleDamage() {
  return FindFree<CloneDataParticleDamage>(particleDamages, [](const CloneDataParticleDamage& bullet) { return !bullet.isUse; });
}

DamageIndicateUI* PoolingObjectController::GetPoolDamageUI() {
  return FindFree<DamageIndicateUI>(DamageIndicateUIs, [](const DamageIndicateUI& label) { return !label.object().IsActive(); });
}

bool PoolingObjectController::UnitCheck(const CloneDataSummonedUnit& unit) { return !unit.isHandedOut; }

void PoolingObjectController::ReturnPoolUnit(CloneDataSummonedUnit& unit) {
  if (OptionTestPerformance::IsOn(&OptionTestPerformance::isCloseUnitPoolCheck_7)) return unit.InitForPool();
  unit.myRoutine.Stop();
  unit.myRoutine = unit.After(kUnitResetDelay, [&unit] { unit.InitForPool(); });
}

void PoolingObjectController::ClearAllUnitPool() {
  for (CloneDataSummonedUnit* unit : summonedUnits.items) {
    if (unit && !UnitCheck(*unit)) unit->InitForPool();
  }
}

void PoolingObjectController::EndAllBullets() {
  for (CloneDataParticleDamage* bullet : particleDamages.items) {
    if (bullet && bullet->isUse) bullet->particleDamageBase->ForceEndBullet();
  }
}
