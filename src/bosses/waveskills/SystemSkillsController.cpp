#include "bosses/waveskills/SystemSkillsController.h"

#include <ranges>

#include "app/helpers/ExtensionTime.h"
#include "app/scenes/BattleModeSingleton.h"
#include "battle/phases/GameState.h"
#include "bosses/waveskills/SystemSkillsManager.h"
#include "bosses/waveskills/UICardSkill.h"
#include "bosses/worldmap/WorldMapSystem.h"

void SystemSkillsController::OnStart() {
  GameState::Instance->WaveGeneratePhase.Add(this, &SystemSkillsController::WaveGeneratePhase);
  GameState::Instance->PreparePhase.Add(this, &SystemSkillsController::DropModules);
}

// The event comes a moment late, and the battle may have been left by then.
void SystemSkillsController::WaveGeneratePhase() {
  if (!GameState::IsPlaying()) return;
  CreateModuleSkills(SystemSkillsManager::PickupSkillsWaveByBattleMode(
      BattleModeSingleton::Instance().BattleMode(), SystemSkillsManager::GetWaveReference(), WorldMapSystem::Instance->GetLand()));
}

void SystemSkillsController::CreateModuleSkills(std::span<const DataTypeWaveSkill* const> pick) {
  DropModules();
  for (const DataTypeWaveSkill* skill : pick | std::views::reverse) {
    ModuleWaveSkillBase& module = *moduleWaveSkills.emplace_back(skill->GetModuleSkill({*this, SystemSkillsManager::GetWaveReference()}));
    module.Register();
    module.StartSkill();
  }
}

void SystemSkillsController::DropModules() {
  for (const auto& module : moduleWaveSkills) module->Dismiss();
  moduleWaveSkills.clear();
  UISkillSystems::Instance->ClearCard();
}

void SystemSkillsController::OnLateUpdate() {
  if (!isAutoWaveSkill || ExtensionTime::IsSkipFrame(kFramesPerTick) || !GameState::IsPlaying()) return;
  for (const auto& module : moduleWaveSkills | std::views::reverse) {
    if (!module->myData.isCanAutoCast) continue;
    module->CooldownDecrease();
    if (module->IsReady()) module->DeploySkill();
  }
}
