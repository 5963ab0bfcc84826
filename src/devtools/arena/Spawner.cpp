#include "devtools/arena/Spawner.h"

#include "app/helpers/JMath.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "definitions/units/DataSummonedUnit.h"
#include "engine/math/Random.h"

namespace {

constexpr float kHealthPerPower = 10;

template <class T>
T AnyOf(const std::vector<T>& choices) {
  return choices.at(Random::Rules().Range(0, static_cast<int>(choices.size())));
}

}  // namespace

void Spawner::SelectHeroPvP(const UnitButtons& unitButtons) {
  PlayerDataPVP& side = unitButtons.isEnemy ? *playerDataPvpB : *playerDataPvpA;
  if (side.currentMana < unitButtons.cost) return;
  side.SetMana(side.currentMana - unitButtons.cost);
  Place(*unitButtons.unitPrefab, heroPower, unitButtons.isEnemy);
  for (size_t kind = 0; UnitButtons* button : side.unitButtonsList) {
    heroSpawnCount[kind++] += button == &unitButtons;
    button->RefreshAllValue();
  }
}

void Spawner::EnemySpawn() {
  if (enemyWave > maxEnemyWave) return Log::Info("Last Wave");
  for (int left = Random::Rules().Range(minEnemyAmount, maxEnemyAmount); left > 0; --left) Place(*AnyOf(enemyPrefab), enemyPower, true);
  ++enemyWave;
}

void Spawner::Place(const DataSummonedUnit& kind, float power, bool isEnemy) {
  DataTypeSummonUnit record = kind.GetData();
  record.dynamicStats = {power * kind.ratioStats.ratioDamage, JMath::JRoundToInt(kHealthPerPower * power * kind.ratioStats.ratioHP)};
  const Vec2 place = AnyOf(isEnemy ? enemySpawnPoint : spawnPoint);
  InField(isEnemy).emplace_back(&SummonAt(place, kind, record, isEnemy ? UnitTag::Enemy : UnitTag::Player));
}

SummonUnitBase& SummonAt(Vec2 place, const DataSummonedUnit& kind, const DataTypeSummonUnit& record, UnitTag side) {
  // This pool grows, so it always has one.
  CloneDataSummonedUnit& body = *PoolingObjectController::Instance->GetPoolSummonedUnit();
  body.object().SetPosition(place);
  body.InitSummonedPlayer(kind, record, side);
  return body.summonUnitBase();
}
