#include "skills/abilities/control/ModuleJumpWaveSkill.h"

#include <algorithm>

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "battle/effects/ParticleManager.h"
#include "battle/phases/GameState.h"
#include "battle/units/IClone.h"
#include "battle/waves/T_WaveControl.h"
#include "definitions/abilities/SpecialAbilities.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"

ModuleJumpWaveSkill::ModuleJumpWaveSkill(const DataJumpWaveAbility& ability, IClone& clone, int sort)
    : ModuleSkillBase(ability, clone, sort), jump_(ability) {}

float ModuleJumpWaveSkill::CooldownTimeLeft() const {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save) return 0;
  const int nextWaveUse = save->SkippedWave + jump_.cooldownWave + 1;
  return static_cast<float>(std::max(nextWaveUse - save->Wave, 0));
}

float ModuleJumpWaveSkill::CooldownTime() const { return static_cast<float>(jump_.cooldownWave + 1); }

std::optional<std::string> ModuleJumpWaveSkill::UnmetSkillCondition() const {
  const T_WaveControl* waves = T_WaveControl::instance;
  if (!waves || waves->isReplaying || !Extension::IsCurrentBattleMode(BattleMode::Wave)) return "Only a new wave can be skipped";
  if (waves->IsCastleLost()) return "The castle has fallen";
  const float left = CooldownTimeLeft();
  if (left <= 0) return std::nullopt;
  return left == 1 ? "Ready in the next wave" : fmt::format("Ready in {} waves", left);
}

void ModuleJumpWaveSkill::CastingSkill(bool isManualActiveSkill) {
  if (IsReady()) ModuleSkillBase::CastingSkill(isManualActiveSkill);
}

void ModuleJumpWaveSkill::SkillExecute() {
  state_ = StateSkill::End;
  if (!GameState::IsPlaying() || UnmetSkillCondition()) return;
  ParticleManager::InstantiateParticle(Effect("skills/curtain"), clone().object());
  PlayAbilitySound();
  JDebug::SetMessage(fmt::format("Go Next + {} wave", jump_.amountSkip));
  T_WaveControl& waves = *T_WaveControl::instance;
  SaveDataController::TemporarySave()->SkippedWave = waves.WaveCurrent();
  waves.SkipWave(jump_.amountSkip);
}
