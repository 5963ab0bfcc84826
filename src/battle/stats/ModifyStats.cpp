#include "battle/stats/ModifyStats.h"

#include "app/helpers/Extension.h"
#include "battle/units/IClone.h"
#include "definitions/abilities/DataTypeBuff.h"

void ModifyStats::Init(IClone& unit) { procMod = ModuleModifyStatsBase(&unit, ModifyBy::Proc); }

void ModifyStats::AddStat(ModifyBy creator, const ContainerValueOperate& value) {
  if (creator != ModifyBy::Proc) return Log::Info("--- AddStat Out of Type ---");
  procMod.AddStats(value);
}

void ModifyStats::RemoveStat(ModifyBy creator, const ContainerValueOperate& value) {
  if (creator != ModifyBy::Proc) return Log::Info("--- RemoveStat Out of Type ---");
  procMod.RemoveStats(value);
}

void ModifyStats::ModifyElementOnNormalAttack(const DataTypeBuff& data, bool isAdd) {
  const ContainerValueOperate& change = data.ValueOperate;
  const DataTypeProc proc{Extension::ModStatsToProc(change.modifyStatsType), change.mult, change.flat};
  if (proc.procStrength == 0) return;
  const DataTypeProc* held = FindModElement(proc);
  if (isAdd && !held) modElements.push_back(proc);
  if (!isAdd && held) modElements.erase(modElements.begin() + (held - modElements.data()));
}

DataTypeProc* ModifyStats::FindModElement(const DataTypeProc& proc) {
  const auto held = std::ranges::find(modElements, proc.proc, &DataTypeProc::proc);
  if (held == modElements.end()) return nullptr;
  if (proc.procStrength != held->procStrength && proc.procDuration != held->procDuration) {
    held->procStrength = std::max(held->procStrength, proc.procStrength);
    held->procDuration = std::max(held->procDuration, proc.procDuration);
  }
  return &*held;
}
