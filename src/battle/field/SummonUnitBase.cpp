#include "battle/field/SummonUnitBase.h"

#include "app/sound/SoundControl.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitSummonController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "engine/tween/Tween.h"

const DataTypeSummonUnit& SummonUnitBase::dataUnit() const { return cloneDataSummonedUnit->summonStats().dataSummonedUnit; }

void SummonUnitBase::Init(IClone& clone) {
  GameState::Instance->EndPhase.Add(this, &SummonUnitBase::DieWithTheBattle);
  object().SetActive(true);
  BeginLife(clone, dataUnit().SpecialMove);
  startHp = currentHealth;
  spawnTime = Time::Now();
}

void SummonUnitBase::OnDisable() {
  if (GameState::Instance) GameState::Instance->EndPhase.Remove(this, &SummonUnitBase::DieWithTheBattle);
}

void SummonUnitBase::UnitDie(bool isKilled) {
  static const Sound kDeath("enemy-die");
  if (isKilled && SoundControl::Instance) SoundControl::Instance->PlayAbilitySound(kDeath);
  UnitBattleGroundBase::UnitDie(isKilled);
  StartRoutine(ReturnToPool());
}

Routine SummonUnitBase::ReturnToPool() {
  const float dying = DieAnimationTime();
  if (dataUnit().unitStand == UnitStand::Sky) Tween::MoveY(object(), kRoadY, dying / 2).SetEase(Ease::InCirc);
  co_await Seconds(dying + kBodyLingers);
  currentHealth = 0;
  cloneDataSummonedUnit->ResetClone();
}

void SummonUnitBase::ForceDieReTurnToPool() { cloneDataSummonedUnit->InitForPool(); }
