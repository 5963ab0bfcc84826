#include "skills/abilities/ModuleSkillTownArcher.h"

#include "battle/stats/ModifyStats.h"
#include "battle/units/IClone.h"
#include "skills/abilities/ModifyTownArcherArrow.h"

void ModuleSkillTownArcher::Init() {
  constexpr float kMeleeReach = 1.2f;
  ModuleDamageSkill::Init();
  arrows_ = clone().object().Get<ModifyTownArcherArrow>();
  if (bullet_ && bullet_->isMelee) skillRange_.flat *= kMeleeReach;
  const std::vector<DataTypeProc>& elements = clone().ModifyStats()->modElements;
  currentProc_.insert(currentProc_.end(), elements.begin(), elements.end());
}

void ModuleSkillTownArcher::CreateParticleDamage(DamageData hit) {
  if (!bullet_) return;
  if (bullet_->isMelee) return Strike(hit);
  DataTypeBullet arrow = bullet_->CopyAsNormal();
  if (arrows_) arrows_->ModArrow(hit, arrow);
  Shoot(arrow, std::move(hit));
}
