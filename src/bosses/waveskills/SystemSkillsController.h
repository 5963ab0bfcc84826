#pragma once

#include <memory>
#include <span>
#include <vector>

#include "bosses/waveskills/ModuleWaveSkillBase.h"
#include "definitions/waves/DataTypeWaveSkill.h"
#include "engine/core/Component.h"
#include "engine/data/Fields.h"

// Runs the wave skills of the main scene's battles: it starts them with the battle, casts those that are ready, and drops them afterwards.
class SystemSkillsController : public Component {
 public:
  static inline Ref<SystemSkillsController> Instance;

  // Cooldowns run only in every fifth frame, so one of c seconds lasts 5 c seconds of play.
  static constexpr int kFramesPerTick = 5;

  std::vector<std::unique_ptr<ModuleWaveSkillBase>> moduleWaveSkills;
  // Without it no cooldown runs and nothing is cast.
  bool isAutoWaveSkill = true;

  void OnCreate() override { Instance = this; }
  void OnStart() override;
  void OnLateUpdate() override;

  // In place of those that run.
  void CreateModuleSkills(std::span<const DataTypeWaveSkill* const> pick);

  FIELDS(isAutoWaveSkill);

 private:
  void WaveGeneratePhase();
  void DropModules();
};
