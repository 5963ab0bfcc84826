/*
 * Turns one click into a cast request for each active skill, in reverse list order. The base Init
 * runs first, then the click count starts again at zero.
 */
#include "skills/buildings/FlagSkillController.h"

#include <ranges>

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/sound/SoundControl.h"
#include "battle/figures/UnitAnimationController.h"
#include "battle/phases/GameState.h"
#include "definitions/abilities/DataTypeSkill.h"

void FlagSkillController::Init() {
  BuildingSkillController::Init();
  useCount = 0;
}

UnitAnimationController* FlagSkillController::Figure() const { return object().GetInChildren<UnitAnimationController>(); }

void FlagSkillController::UseActiveSkill() {
  if (!GameState::IsPlaying()) return;
  for (const auto& skill : skills_ | std::views::reverse) {
    const DataTypeSkill& data = skill->dataSkillCurrent();
    if (data.abilityType != AbilityType::ActiveAbility) continue;
    JDebug::SetMessageColor("mouse click Use ActiveSkill " + data.skillName, JDebug::kGreen);
    skill->CastingSkill(true);
    IfPresent(&SoundControl::PlayAbilitySound, data.abilitySound);
  }
  // Counts clicks made while the battle is being played, not single casts: one click that asks
  // three skills to cast adds 1.
  ++useCount;
}
