#pragma once

#include <memory>
#include <vector>

#include "definitions/types/DataTypeProc.h"
#include "engine/core/Component.h"

struct DamageData;
class IClone;
class ProcMain;

// Holds the status effects of a unit that can be hit. Effects never stack: there is at most one of each kind, and only a stronger one
// takes its place.
class ProcReceiver : public Component {
 public:
  std::vector<ContainerProcResist> resists;
  // Counts only for a unit that has at least one entry in `resists`.
  bool isResistAll = false;

  // In percent, for the damage formula: how much more a burning unit takes, and what melted armour adds to its defence.
  struct Multipliers {
    float Damage = 0;
    float Defense = 0;
  };
  Multipliers multiplyProcStats;

  void Init(IClone& clone);
  // Ends every effect.
  void Cancel();

  // Call with every hit before its damage is worked out, and OnHitTaken afterwards: poison and drains go by the damage that was sent,
  // lightning and charm by the damage that arrived.
  void AddProc(const DamageData& damageData);
  void OnHitTaken(const DamageData& damageData);

  // Rolls the dice each time.
  bool IsResistProc(ProcAttack proc) const;
  // Without dice: whether there is no point in trying.
  bool IsImmuneTo(ProcAttack proc) const;
  ProcMain* TryGetCurrentProc(ProcAttack proc) const;
  // Whether an effect of that kind is at work on the unit.
  bool IsProc(ProcAttack proc) const;
  // The oldest first.
  const std::vector<std::shared_ptr<ProcMain>>& procMains() const { return procMains_; }

  void OnDisable() override { Cancel(); }

 private:
  friend class ProcMain;

  void AddNewProcMain(const DataTypeProc& procData, std::shared_ptr<DamageData> hit);
  void RemoveProc(const ProcMain& procMain);
  void ShowAilments() const;

  Ref<IClone> clone_;
  std::vector<std::shared_ptr<ProcMain>> procMains_;
  // The copy of the arriving hit that its effects share.
  std::shared_ptr<DamageData> arrivingHit_;
};
