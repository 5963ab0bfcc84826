#pragma once

#include <cstdint>

#include "battle/units/CloneBase.h"

class BossPattern;
class BossSkillController;
class BossUnit;
class DataWorldBoss;

// A world boss on the field. It comes from no pool: it is built for one battle, and goes with it.
class CloneDataBossUnit : public CloneDamagedAble {
 public:
  const DataWorldBoss& definition;
  Ref<::BossPattern> BossPattern;

  explicit CloneDataBossUnit(const DataWorldBoss& boss) : definition(boss) {}

  // Once, where it is to appear.
  void InitWorldBoss(int64_t power) { Init(static_cast<float>(power)); }

  ::BossUnit& BossUnit() const;
  ::BossSkillController& BossSkillController() const;

  UnitType GetUnitType() const override { return UnitType::Summon; }
  void Init(float power) override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;
  void InitUpgradeLevelUnit(float value, bool isOverride = false) override;
};
