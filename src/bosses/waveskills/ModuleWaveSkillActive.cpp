#include "bosses/waveskills/ModuleWaveSkillActive.h"

#include <optional>

#include "bosses/waveskills/SystemSkillsController.h"
#include "bosses/waveskills/UICardSkill.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/waves/DataTypeWaveSkill.h"

namespace {

constexpr float kWholeField = 20;

}  // namespace

void ModuleWaveSkillActive::StartSkill() {
  RestartCooldown();
  CreateCard();
}

void ModuleWaveSkillActive::DeploySkill() {
  if (IsBattleOn() && IsReady() && !IsCasting() && Cast()) PulseCard();
}

void ModuleWaveSkillActive::UpdateCard() {
  const float secondsOfPlay = CooldownTimeLeft() * SystemSkillsController::kFramesPerTick;
  if (UICardSkill* card = myCardUI_) card->SetCooldown(secondsOfPlay, IsReady() ? 0 : CooldownTimeLeft() / myData.cooldown());
}

float ModuleWaveSkillActive::Power() const {
  return FormulaEnemyWave::GetPowerUnitByWave(host_.currentWave, UnitType::Summon) * myData.percentDMG() / 100;
}

ModuleWaveSkillDMGActive::ModuleWaveSkillDMGActive(const DataTypeWaveSkillDMG& data, WaveSkillHost host)
    : ModuleWaveSkillActive(data, host), data_(data) {}

DamageData ModuleWaveSkillDMGActive::MyDamageData() const {
  DamageData hit;
  hit.damage_value = Power();
  hit.damage_element = data_._damageData.damage_element;
  hit.listDataProc = data_._damageData.listDataProc;
  hit.criRate = data_._damageData.criRate;
  hit.criDMG = data_._damageData.criDMG;
  hit.name_owner = hit.createByName = data_.nameSkill;
  hit.attackerID = data_.id;
  hit.owner_tag = hit.attackerTag = UnitTag::Enemy;
  hit.attackerType = UnitType::Other;
  return hit;
}

UnitList ModuleWaveSkillDMGActive::Targets() const {
  return CollectDataAllUnit::Instance->GetTargetUnits(UnitTag::Enemy, targetSkill, kWholeField, std::nullopt);
}

StatsUnitController* ModuleWaveSkillDMGActive::Target() const {
  return CollectDataAllUnit::Instance->GetTargetUnit(UnitTag::Enemy, targetSkill, kWholeField, std::nullopt);
}

Vec2 ModuleWaveSkillDMGActive::CastleGate() {
  return CollectDataAllUnit::Instance->GetMyCastle(UnitTag::Player)->GetTransformPos(0, UnitStand::Ground);
}
