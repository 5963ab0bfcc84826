#pragma once

#include "battle/field/UnitContracts.h"
#include "engine/core/Component.h"

class Image;
class StatsCastleController;
class Text;
class UICastleBarrier;

// A castle's health. Blows that it survives feed the player's mana; half a second after the last one, when the bar has run empty, it
// falls. All parts of the bar are optional.
class CastleUnit : public Component, public ITakeDamaged {
 public:
  float currentMaxHP = 0;
  int currentHealth = 0;
  Ref<StatsCastleController> statsCastleController;
  Ref<UICastleBarrier> CastleBarrier;

  Ref<Object> myBar;
  Ref<Image> fillBar;
  Ref<Image> fillBarSub;  // Trails behind fillBar.
  Ref<Text> headHP;
  Ref<Text> valueText;

  // The moment its health is gone.
  Event<> Fell;

  void OnLateUpdate() override;

  // Full health.
  void Init();
  // Full health, with that maximum.
  void Refill(float maxHP);
  // The maximum has changed in the middle of a battle: the health keeps its share of it.
  void NewScaleHP();
  // Taking a barrier down also restores the castle.
  void SetBarrierCastle(float maxValue, float regen, bool isActive);
  // After defence: first the barrier, then the walls.
  void DamagedCastle(int damage);
  void CastleBreak();

  UnitTag unitTag() const override;
  float MaxHP() const override { return currentMaxHP; }
  void TakeDamaged(DamageData& damageData, bool isShowIndicate) override;
  void UnitForceDamaged(float value, bool killByUnit) override;
  void UnitForcePercentDamaged(float percent, bool killByUnit) override;
  void UnitDie(bool /*isKilled*/) override { CastleBreak(); }
  void CalcCurrentHPIncomeDMG(float dmg) override;
  void InitHealthBar(bool isOpen) override;
  void UpdateUIHealthBar() override;
  bool IsUnitDieCheck() const override { return currentHealth <= 0; }
  float CurrentPercentHP() const override { return currentMaxHP > 0 ? static_cast<float>(currentHealth) / currentMaxHP : 0; }

 protected:
  // Of a blow that no barrier took and that left the castle standing.
  virtual void OnBlowSurvived(int damage);

 private:
  void SetHealth(int health);
  bool IsBarrierUp() const;
  // Nothing may turn this battle into a win any more.
  bool IsFalling() const;

  RoutineHandle fall_;
  bool hasProtectorsShield_ = false;
};
