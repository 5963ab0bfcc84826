#pragma once

#include <memory>

#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "engine/core/Component.h"
#include "engine/data/Actions.h"

// A wave skill as a component of its own, with settings that can be changed while it runs: for trying out numbers. No battle starts one;
// it acts only when it is told to. The work is done by the same module that a battle would make from these settings.
class WaveSkillBase : public Component {
 public:
  // The wave whose strength it has, from the next Register on.
  int currentWave = 100;

  // Begins anew.
  void Register();
  virtual void StartSkill() { Module().StartSkill(); }
  void CreateCard() { Module().CreateCard(); }
  virtual void DeploySkill() { Module().DeploySkill(); }
  // By one frame, and by all that is left.
  void CooldownDecrease() { Module().CooldownDecrease(); }
  void EndCooldown() { Module().EndCooldown(); }
  void ClearPoolObj() { Module().Dismiss(); }

  ACTIONS(Register, StartSkill, CreateCard, DeploySkill, CooldownDecrease, EndCooldown, ClearPoolObj);

 protected:
  ModuleWaveSkillBase& Module();
  virtual const DataTypeWaveSkill& Settings() const = 0;

 private:
  std::unique_ptr<ModuleWaveSkillBase> module_;
};

// Its settings begin as a copy of a definition's, which also gives it its id, its name and its looks.
template <std::derived_from<DataTypeWaveSkill> Definition>
class WaveSkillOf : public WaveSkillBase {
 public:
  using Model = Definition;

  Definition settings;

  explicit WaveSkillOf(const Definition& model) : settings(model) {}

  void VisitFields(auto&& visit) {
    visit("currentWave", currentWave);
    settings.VisitFields(visit);
  }

 private:
  const DataTypeWaveSkill& Settings() const final { return settings; }
};
