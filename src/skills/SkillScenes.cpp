#include "skills/SkillScenes.h"

#include "skills/buffs/BuffAndDebuffController.h"
#include "skills/buffs/SystemRecieveBuff.h"
#include "skills/casting/AutoActiveSkillController.h"
#include "skills/status/ProcController.h"

void AddSkillServices(Object& parent) {
  Object& skills = parent.AddChild("Skills");
  skills.Add<AutoActiveSkillController>();
  skills.Add<BuffAndDebuffController>();
  skills.Add<SystemRecieveBuff>();
  skills.Add<ProcController>();
}
