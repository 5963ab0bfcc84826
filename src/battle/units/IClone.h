#pragma once

#include "battle/phases/GameStateActionCall.h"
#include "definitions/units/DataUnit.h"
#include "definitions/units/DatatypeUnit.h"

class ActiveSkillVFXControl;
class AuraVFXControl;
class IAbleTarget;
class ISkillControl;
class ITakeDamaged;
class IUnit;
class IUnitMove;
class ModifyStats;
class ProcReceiver;
class SkeletonAssetController;
class StatsUnitController;
class UnitAnimationController;
class UnitBuffReceiver;
class UpgradeStatUnit;

// A fighter is one object with many small components; this is the one through which the others are reached. They are looked up once, at
// the first question, so a template adds all of them before anybody asks. A part that this kind of fighter lacks is null.
class IClone : public GameStateActionCall {
 public:
  // From its definition.
  DatatypeUnit datatypeUnit;
  DataUnit::RatioStats RatioStats;
  DataUnit::UnitTypes UnitTypes;

  virtual UnitType GetUnitType() const = 0;
  // It leaves the field or its place on the castle.
  virtual void UnitOnDisable() = 0;
  virtual void OnUnitDie() = 0;

  // The side is kept by the stat holder.
  ::UnitTag UnitTag() const;
  void SetUnitTag(::UnitTag unitTag);

  ::StatsUnitController* StatsUnitController() const { return parts().stats; }
  ::UpgradeStatUnit* UpgradeStatUnit() const { return parts().level; }
  ::ModifyStats* ModifyStats() const { return parts().modifiers; }
  ::UnitBuffReceiver* UnitBuffReceiver() const { return parts().buffs; }
  ::ProcReceiver* ProcReceiver() const { return parts().statusEffects; }
  ::ISkillControl* ISkillControl() const { return parts().skills; }
  IUnit* UnitComponent() const { return parts().unit; }
  IAbleTarget* AbleTarget() const { return parts().targeting; }
  IUnitMove* UnitMove() const { return parts().movement; }
  ITakeDamaged* takeDamaged() const { return parts().health; }
  ::SkeletonAssetController* SkeletonAssetController() const { return parts().skeleton; }
  ::UnitAnimationController* UnitAnimationController() const { return parts().animation; }
  ::AuraVFXControl* AuraVFXControl() const { return parts().aura; }
  ::ActiveSkillVFXControl* ActiveSkillVFXControl() const { return parts().skillEffects; }

 private:
  // Plain pointers, because they are on this same object and die with it.
  struct Parts {
    ::StatsUnitController* stats = nullptr;
    ::UpgradeStatUnit* level = nullptr;
    ::ModifyStats* modifiers = nullptr;
    ::UnitBuffReceiver* buffs = nullptr;
    ::ProcReceiver* statusEffects = nullptr;
    ::ISkillControl* skills = nullptr;
    IUnit* unit = nullptr;
    IAbleTarget* targeting = nullptr;
    IUnitMove* movement = nullptr;
    ITakeDamaged* health = nullptr;
    ::SkeletonAssetController* skeleton = nullptr;
    ::UnitAnimationController* animation = nullptr;
    ::AuraVFXControl* aura = nullptr;
    ::ActiveSkillVFXControl* skillEffects = nullptr;
  };

  const Parts& parts() const {
    if (!parts_.stats) [[unlikely]]
      FindParts();
    return parts_;
  }
  void FindParts() const;

  mutable Parts parts_;
};
