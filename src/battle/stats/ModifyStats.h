#pragma once

#include <vector>

#include "battle/stats/ModuleModifyStatsBase.h"
#include "definitions/types/DataTypeProc.h"
#include "engine/core/Component.h"

// What status effects do to a unit's stats, and the status effects that element buffs add to its own attacks.
class ModifyStats : public Component {
 public:
  ModuleModifyStatsBase procMod;
  // Outlives Init: whoever added an entry takes it back.
  std::vector<DataTypeProc> modElements;

  void Init(IClone& unit);

  // Only status effects (ModifyBy::Proc) are kept here; others are refused.
  void AddStat(ModifyBy creator, const ContainerValueOperate& value);
  void RemoveStat(ModifyBy creator, const ContainerValueOperate& value);
  ContainerValueOperate GetStatProcMod(ModifyStatsType type) const {
    const ContainerValueOperate* total = procMod.GetDataTypeModifyUnit().GetContainerType(type);
    return total ? *total : ContainerValueOperate(0, 0, ModifyStatsType::None);
  }

  // The buff's percent becomes the effect's strength, its flat part the duration. There is one entry for each kind of effect.
  void ModifyElementOnNormalAttack(const DataTypeBuff& data, bool isAdd);
  // The entry of that kind, after it has taken over what is better in `proc`.
  DataTypeProc* FindModElement(const DataTypeProc& proc);
};
