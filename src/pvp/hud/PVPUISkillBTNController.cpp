#include "pvp/hud/PVPUISkillBTNController.h"

#include "engine/data/Preferences.h"
#include "engine/ui/Toggle.h"
#include "skills/casting/AutoActiveSkillController.h"

void PVPUISkillBTNController::OnStart() {
  UISkillBTNController::OnStart();
  autoBtn->onChanged.Add(this, &PVPUISkillBTNController::SetAutoSkill);
  autoBtn->SetOn(Preferences::GetInt(AUTO_SKILL_PVP) == 1);
}

void PVPUISkillBTNController::SetAutoSkill(bool isAuto) {
  Preferences::SetInt(AUTO_SKILL_PVP, isAuto);
  AutoActiveSkillController::Instance->SetAutoATKByBTN(isAuto);
}
