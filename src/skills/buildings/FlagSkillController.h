#pragma once

#include "skills/buildings/BuildingSkillController.h"

// The flag has one button, which fires all its active skills together. Add it to the object that holds the flag's animation controller,
// or to one above it.
class FlagSkillController : public BuildingSkillController {
 public:
  // How often the button has fired since Init.
  int useCount = 0;

  using BuildingSkillController::Init;
  void Init() override;
  void UseActiveSkill() override;

 private:
  UnitAnimationController* Figure() const override;
};
