#pragma once

#include <vector>

#include "battle/stats/ModuleModifyStatsBase.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/types/Effect.h"
#include "engine/core/Component.h"

// The buffs that skills have cast on one unit. Each is held once, so casting it again refreshes it, and none outlasts the battle.
class UnitBuffReceiver : public Component {
 public:
  void Init(IClone& clone);

  void AddSkillCastBuff(const DataTypeBuff& data, const Effect& summonBuffUnitVFX = {});
  // For lasting sources too, which take back themselves what they gave.
  void ModElementDmgByBuff(const DataTypeBuff& data, bool isAdd);
  void ClearBuff();
  // Drops the buffs and has the unit sum up its lasting stats again.
  void ApplyBuffOnPreparePhase();

  // What the held buffs add to one stat.
  ContainerValueOperate GetBuffStats(ModifyStatsType type) const;
  // Their durations are what is left of them.
  const std::vector<DataTypeBuff>& skillCastBuffs() const { return skillCastBuffs_; }

  const std::vector<DataTypeBuff>& modEleDamages() const { return modEleDamages_; }

  void OnStart() override;
  void OnLateUpdate() override;
  void OnDisable() override { ClearBuff(); }

 private:
  void AddElementBuff(const DataTypeBuff& data);
  void SetBuffAura(const DataTypeBuff& data, const Effect& vfx);
  void CastleBuffUpdate(const DataTypeBuff& data);

  Ref<IClone> clone_;
  ModuleBuffReceiver skillCast_;
  std::vector<DataTypeBuff> skillCastBuffs_;
  std::vector<DataTypeBuff> modEleDamages_;
};
