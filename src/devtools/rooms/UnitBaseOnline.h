#pragma once

#include <string>
#include <vector>

#include "battle/damage/DamageData.h"
#include "devtools/rooms/RoomNetwork.h"

class BulletBaseOnline;
class HealthBarUnitOnline;

class CastleUnitOnline : public Component {
 public:
  UnitTag owner = UnitTag::None;
};

// A unit that both games show. Nothing moves it, hurts it or tells it to attack: the prototype ends where the fighting would begin.
class UnitBaseOnline : public Component {
 public:
  static constexpr char kTakeDamaged[] = "RPC_TakeDamaged";

  UnitTag unitTag = UnitTag::None;
  std::string unitName;
  float unitDetectRange = 0;
  std::string unitState;
  int currentHealth = 0;
  DamageData damageData;
  Ref<UnitBaseOnline> unitTarget;
  Ref<CastleUnitOnline> castleTarget;
  Ref<Object> targetToAttack;
  Ref<NetworkView> networkViewOb;
  Ref<HealthBarUnitOnline> healthBar;

  static std::vector<UnitBaseOnline*> Within(Vec2 center, float radius);

  void OnCreate() override;
  void UpdateUIHealthBar() const;
  // Tells both games that this unit has been hit.
  void SendDamage(const DamageData& damage) const;
};

// The archer and the mage.
class RangeUnitOnline : public UnitBaseOnline {
 public:
  // The latest. It lies where it was made until somebody gives it an owner and a target.
  Ref<BulletBaseOnline> bullet;

  void AttackMethod();

 private:
  void CreateBullet();
};

// Finds a unit its target: the nearest unit of the other side, or else that side's castle.
class ModuleEnemyDetectOnline {
 public:
  explicit ModuleEnemyDetectOnline(UnitBaseOnline& unit) : unit_(&unit) {}

  void DetectEnemy() const;

 private:
  void PickEnemy(const std::vector<UnitBaseOnline*>& unitEnemyInDetect) const;

  Ref<UnitBaseOnline> unit_;
};
