#pragma once

#include "skills/hud/UISkillBTNController.h"

class Toggle;

// The player's skill buttons in the arena, with a switch for automatic casting that is remembered from battle to battle. It presses no
// button itself: PVPUnitsSkillController casts for both sides.
class PVPUISkillBTNController : public UISkillBTNController {
 public:
  static constexpr char AUTO_SKILL_PVP[] = "isAutoSkillPVP";

  Ref<Toggle> autoBtn;

  void OnStart() override;
  void OpenSkillPanel() override { skillPanel->SetActive(true); }

 private:
  void SetAutoSkill(bool isAuto);
};
