/*
 * Passes the buff on without a caster, so its target team is taken as written.
 */
#include "skills/buildings/BuildingBuff.h"

#include "skills/buffs/BuffAndDebuffController.h"

void BuildingBuff::SkillExecute() { BuffAndDebuffController::Instance->ExecuteByTarget(dataSkillCurrent().dataTypeBuffAndDebuff); }
