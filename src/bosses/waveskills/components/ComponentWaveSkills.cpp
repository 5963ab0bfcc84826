#include "bosses/waveskills/components/ComponentWaveSkills.h"

#include "battle/phases/GameState.h"
#include "bosses/waveskills/DamagingWaveSkills.h"
#include "bosses/waveskills/ReinforcingWaveSkills.h"

ColdFeetSkill::ColdFeetSkill(const Model& model) : WaveSkillOf(model) {
  settings.coldSnapRadius = 3;
  settings.round = 5;
  settings.rate = 1.5f;
  settings.rangePercent = {0.05f, 0.3f};
  settings._damageData.damage_element = Elements::Poison;
}

void ColdFeetSkill::DeploySkill() {
  auto& snaps = static_cast<ModuleColdFeet&>(Module());
  snaps.targetSkill.isAttackOnSky = snaps.targetSkill.isAttackOnGround;
  snaps.DeploySkill();
}

PoisonDartSkill::PoisonDartSkill(const Model& model) : WaveSkillOf(model) {
  settings._damageData.listDataProc = {{ProcAttack::Poison, 3, 0.3f}};
}

void BombCurseSkill::DeploySkill() {
  if (static_cast<ModuleBombCurse&>(Module()).Target()) Module().DeploySkill();
}

void KingOfWarSkill::DeploySkill() {
  if (GameState::IsPlaying()) static_cast<ModuleDoubleBoss&>(Module()).SendBoss();
}
