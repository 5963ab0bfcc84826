#pragma once

#include "battle/field/CollectDataAllUnit.h"
#include "skills/casting/ModuleSkillBase.h"

// Freezes every enemy that is slowed. It does no damage, and they stay slowed as well.
class ModuleFrostbiteAbility : public ModuleSkillBase {
 public:
  static constexpr DataTypeProc kFreeze{ProcAttack::Freeze, 100, 3};

  using ModuleSkillBase::ModuleSkillBase;

  void Init() override;
  void CastingSkill(bool isManualActiveSkill) override;
  std::optional<std::string> UnmetSkillCondition() const override;
  void UnitOnDisableCallback() override { FreezeTheSlowed(); }

 private:
  void SkillExecute() override;
  UnitList Freezable() const;
  void FreezeTheSlowed() const;
};
