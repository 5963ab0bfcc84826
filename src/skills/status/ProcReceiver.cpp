#include "skills/status/ProcReceiver.h"

#include <algorithm>
#include <ranges>

#include "battle/damage/DamageData.h"
#include "battle/effects/HealthBarUnit.h"
#include "battle/stats/ModifyStats.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "definitions/random/RandomSystemSeed.h"
#include "skills/status/ChangeMaterialWithProc.h"
#include "skills/status/ProcMain.h"

void ProcReceiver::Init(IClone& clone) {
  clone_ = &clone;
  Cancel();
  // The unit's stats may have been made anew before the effects of its last battle took their share back.
  clone.ModifyStats()->procMod.ClearCurrentStats();
  ShowAilments();
}

void ProcReceiver::Cancel() {
  while (!procMains_.empty()) procMains_.back()->UnExecute(ProcMain::Ending::Cancelled);
}

void ProcReceiver::AddProc(const DamageData& damageData) {
  if (damageData.listDataProc.empty() || !clone_ || clone_->StatsUnitController()->IsUnitDie()) return;

  const std::shared_ptr<DamageData> hit = arrivingHit_ = std::make_shared<DamageData>(damageData);
  for (const DataTypeProc& effect : damageData.listDataProc | std::views::reverse) {
    if (effect.proc == ProcAttack::None || IsResistProc(effect.proc)) continue;
    if (ProcMain* held = TryGetCurrentProc(effect.proc)) {
      if (ProcMain::Score(effect) <= ProcMain::Score(held->dataTypeProc)) continue;
      held->UnExecute(ProcMain::Ending::Replaced);
    }
    AddNewProcMain(effect, hit);
  }
}

void ProcReceiver::OnHitTaken(const DamageData& damageData) {
  const std::shared_ptr<DamageData> hit = std::exchange(arrivingHit_, nullptr);
  if (hit && !damageData.listDataProc.empty()) hit->damage_value = damageData.damage_value;
}

void ProcReceiver::AddNewProcMain(const DataTypeProc& procData, std::shared_ptr<DamageData> hit) {
  const std::shared_ptr<ProcMain> effect = ProcMain::Create({*this, *clone_, procData, std::move(hit)});
  if (!effect) return;
  procMains_.push_back(effect);
  effect->Execute();
  ShowAilments();
}

void ProcReceiver::RemoveProc(const ProcMain& procMain) {
  std::erase_if(procMains_, [&](const auto& held) { return held.get() == &procMain; });
  ShowAilments();
}

// The oldest tints the figure.
void ProcReceiver::ShowAilments() const {
  ProcAttack tint = ProcAttack::None;
  std::vector<Sprite> signs;
  for (const auto& held : procMains_) {
    const ProcAttack kind = held->dataTypeProc.proc;
    if (!held->IsExecuting()) continue;
    if (tint == ProcAttack::None && ChangeMaterialWithProc::HasColor(kind)) tint = kind;
    if (const Sprite sign = ChangeMaterialWithProc::SignOf(kind); sign.Exists()) signs.push_back(sign);
  }
  ChangeMaterialWithProc::ChangeColorWhitProc(*clone_, tint);
  if (auto* bar = object().Get<HealthBarUnit>()) bar->ShowSigns(std::move(signs));
}

bool ProcReceiver::IsResistProc(ProcAttack proc) const {
  if (resists.empty()) return false;
  if (isResistAll) return true;

  // With several entries of a kind, every roll must succeed.
  bool isListed = false;
  for (const ContainerProcResist& resist : resists | std::views::reverse) {
    if (resist.proc != proc) continue;
    if (!RandomSystemSeed::Random(SeedType::Proc, resist.percentResist)) return false;
    isListed = true;
  }
  return isListed;
}

bool ProcReceiver::IsImmuneTo(ProcAttack proc) const {
  return std::ranges::any_of(resists, [proc](const auto& entry) { return entry.proc == proc && entry.percentResist >= 100; });
}

ProcMain* ProcReceiver::TryGetCurrentProc(ProcAttack proc) const {
  const auto held = std::ranges::find(procMains_, proc, [](const auto& effect) { return effect->dataTypeProc.proc; });
  return held == procMains_.end() ? nullptr : held->get();
}

bool ProcReceiver::IsProc(ProcAttack proc) const {
  const ProcMain* held = TryGetCurrentProc(proc);
  return held && held->IsExecuting();
}
