#pragma once

#include <vector>

#include "definitions/types/DataTypeModifyUnit.h"
#include "engine/core/Ref.h"

class IClone;
struct DataTypeBuff;

// The running totals of what one kind of source does to a unit's stats. A change of the cooldown reaches the unit's skills at once.
class ModuleModifyStatsBase {
 public:
  explicit ModuleModifyStatsBase(IClone* clone = nullptr, ModifyBy modifyBy = ModifyBy::Proc);

  const DataTypeModifyUnit& GetDataTypeModifyUnit() const { return totals_; }
  void ClearCurrentStats() { totals_ = DataTypeModifyUnit(totals_.creator); }
  void AddStats(const ContainerValueOperate& container);
  void RemoveStats(const ContainerValueOperate& container);

 private:
  void Change(const ContainerValueOperate& container, float sign);

  Ref<IClone> clone_;
  DataTypeModifyUnit totals_;
};

// Totals that go with a list of buffs, in which each id is held once.
class ModuleBuffReceiver : public ModuleModifyStatsBase {
 public:
  using ModuleModifyStatsBase::ModuleModifyStatsBase;

  // A buff that is held already gives way only to a stronger or longer one, so casting again refreshes rather than stacks.
  void AddBuff(const DataTypeBuff& data, std::vector<DataTypeBuff>& myList);
  static DataTypeBuff* GetCurrentBuffInList(const DataTypeBuff& buff, std::vector<DataTypeBuff>& list);
};
