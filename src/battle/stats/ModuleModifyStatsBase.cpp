#include "battle/stats/ModuleModifyStatsBase.h"

#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "skills/casting/ISkillControl.h"

ModuleModifyStatsBase::ModuleModifyStatsBase(IClone* clone, ModifyBy modifyBy) : clone_(clone), totals_(modifyBy) {}

void ModuleModifyStatsBase::AddStats(const ContainerValueOperate& container) {
  if (container.flat != 0 || container.mult != 0) Change(container, 1);
}

void ModuleModifyStatsBase::RemoveStats(const ContainerValueOperate& container) { Change(container, -1); }

void ModuleModifyStatsBase::Change(const ContainerValueOperate& container, float sign) {
  ContainerValueOperate* total = totals_.GetContainerType(container.modifyStatsType);
  if (!total) return;
  total->flat += sign * container.flat;
  total->mult += sign * container.mult;
  if (container.modifyStatsType == ModifyStatsType::Cooldown && clone_ && clone_->ISkillControl())
    clone_->ISkillControl()->SkillChangeCooldown();
}

void ModuleBuffReceiver::AddBuff(const DataTypeBuff& data, std::vector<DataTypeBuff>& myList) {
  if (const DataTypeBuff* held = GetCurrentBuffInList(data, myList)) {
    if (data.Score() <= held->Score()) return;
    RemoveStats(held->ValueOperate);
    myList.erase(myList.begin() + (held - myList.data()));
  }
  myList.push_back(data);
  AddStats(data.ValueOperate);
}

DataTypeBuff* ModuleBuffReceiver::GetCurrentBuffInList(const DataTypeBuff& buff, std::vector<DataTypeBuff>& list) {
  const auto found = std::ranges::find(list, buff.UID, &DataTypeBuff::UID);
  return found == list.end() ? nullptr : &*found;
}
