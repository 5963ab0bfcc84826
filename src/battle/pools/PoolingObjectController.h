#pragma once

#include <vector>

#include "engine/core/Component.h"

class CloneDataParticleDamage;
class CloneDataSummonedUnit;
class DamageIndicateUI;

// Enemies, bullets and damage labels are made before the first battle and never destroyed. A pool that has run dry grows if it may, and
// otherwise hands out null.
class PoolingObjectController : public Component {
 public:
  template <class T>
  struct Pool {
    Template<T> prefab;
    int initialAmount = 0;
    int expandPerRound = 0;  // 0: it never grows.
    Ref<Object> parent;
    std::vector<Ref<T>> items;
  };

  static inline Ref<PoolingObjectController> Instance;

  Pool<CloneDataSummonedUnit> summonedUnits;
  Pool<CloneDataParticleDamage> particleDamages;
  // Its amounts follow the graphics setting.
  Pool<DamageIndicateUI> DamageIndicateUIs;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

  // It is the caller's until it is returned, or the battle ends.
  CloneDataSummonedUnit* GetPoolSummonedUnit();
  // What these return stays free until the caller sets it up.
  CloneDataParticleDamage* GetPoolParticleDamage();
  DamageIndicateUI* GetPoolDamageUI();

  // The unit becomes free a moment later.
  void ReturnPoolUnit(CloneDataSummonedUnit& unit);
  // Frees every unit at once, whether it is fighting or dying.
  void ClearAllUnitPool();
  // Whether that unit is free.
  static bool UnitCheck(const CloneDataSummonedUnit& unit);

 private:
  void EndAllBullets();
};
