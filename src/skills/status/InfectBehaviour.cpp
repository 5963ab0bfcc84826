#include "skills/status/InfectBehaviour.h"

#include "app/helpers/JMath.h"
#include "battle/damage/UnitUtility.h"
#include "battle/stats/StatsUnitController.h"

namespace {

constexpr float kRateSpread = 1.5f;
constexpr float kRadius = 3;
constexpr int kMostNeighbours = 20;

}  // namespace

void InfectBehaviour::Init(StatsUnitController& infected, const DataTypeProc& dataTypeProc, const DamageData& damageData) {
  infected_ = &infected;
  damageData_ = damageData;
  damageData_.damage_value = 0;
  damageData_.listDataProc = {dataTypeProc};
  StartRoutine(Spread(JMath::JRoundIntDown(dataTypeProc.procDuration / kRateSpread)));
}

Routine InfectBehaviour::Spread(int countOfSpread) {
  for (int count = 0; count < countOfSpread; ++count) {
    co_await EndOfFrame();
    co_await Seconds(kRateSpread);
    UnitUtility::TakeDamageAroundSpread(damageData_, *infected_, kRadius, kMostNeighbours);
    co_await Seconds(kRateSpread);
  }
}

void InfectBehaviour::DestroyProc() {
  StopAllRoutines();
  object().Destroy();
}
