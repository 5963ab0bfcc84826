#include "bosses/firedemon/FireDemonBossPattern.h"

#include <algorithm>

#include "app/helpers/JDebug.h"
#include "bosses/firedemon/FireDemonVFX.h"
#include "bosses/unit/BossUnit.h"
#include "bosses/unit/CloneDataBossUnit.h"
#include "definitions/bosses/DataFireDemon.h"

namespace {

constexpr int kRoundsBetweenLeaps = 3;
constexpr float kLandingX = 6.5f;

}  // namespace

FireDemonBossPattern::FireDemonBossPattern(const DataFireDemon& demon, FireDemonVFX& effects)
    : BossPattern(demon), demon_(demon), fireDemonVFX(&effects) {}

void FireDemonBossPattern::Begin() {
  SetAbilities({demon_.NormalATK, demon_.DoubleATK, demon_.ImpactATK, demon_.DeathMeteor, demon_.Powerful});
}

bool FireDemonBossPattern::MayLeap() const { return IsFreeForSetPiece() && countAttack >= kRoundsBetweenLeaps; }

void FireDemonBossPattern::CheckTriggerHp(float perCurrentHP) {
  if (!MayLeap() || Fire(EventOnUnit::HpTrigger, perCurrentHP).empty()) return;
  isHPTrigger = true;
  LeapAndCast(demon_.Powerful);
}

void FireDemonBossPattern::CheckTriggerTime() {
  if (!MayLeap() || isHPTrigger) return;
  CheckTriggerHp(boss_->BossUnit().PercentCurrentHP());
  const auto isDue = [this](const PatternBoss& pattern) {
    return pattern.whenUnit == EventOnUnit::TimeTrigger && pattern.eventValue <= Time::Now() - tricked;
  };
  if (isHPTrigger || std::ranges::none_of(patternBoss, isDue)) return;
  JDebug::SetMessage("Time Trigger");
  tricked = Time::Now();
  LeapAndCast(demon_.DeathMeteor);
}

void FireDemonBossPattern::LeapAndCast(const DataBossAbility* ability) {
  countAttack = 0;
  BeginSetPiece();
  Retreat("jump back", kLandingX).OnComplete([this, ability] {
    if (IsDead()) return;
    fireDemonVFX->ClearTrail();
    fireDemonVFX->SetGroundSmoke();
    RunSkill(ability, CastPriority::Major);
  });
}

void FireDemonBossPattern::CheckSkillVFX(const std::string& skillId, bool active) {
  const auto is = [&](const DataBossAbility* ability) { return ability && ability->skillID == skillId; };
  if (is(demon_.DoubleATK)) fireDemonVFX->SetWeaponTrail(active);
  if (is(demon_.ImpactATK)) fireDemonVFX->SetWeaponTrail2(active);
  if (is(demon_.DeathMeteor)) fireDemonVFX->SetMeteorCall(active);
  if (is(demon_.Powerful) && active) fireDemonVFX->SetPowerful();
}

void FireDemonBossPattern::CheckDieVFX() { fireDemonVFX->ClearVFX(); }
