#include "devtools/arena/TestSpawners.h"

#include <cmath>

#include "app/debug/Tester.h"
#include "app/helpers/JMath.h"
#include "collections/castle/CastleLayout.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "devtools/arena/Spawner.h"
#include "pvp/units/PVPCloneDataLeaderUnit.h"

namespace {

DataTypeSummonUnit GetSummonedUnitStats(const DataSummonedUnit& kind) {
  constexpr float kLevel = 99999, kBoost = 1.5f, kHealthBoost = 5;
  const float power = kind.ratioStats.powerOnUnit / 100 * FormulaUnitStats::PowerUnitOnLevel(kLevel, UnitType::Summon);
  DataTypeSummonUnit record = kind.GetData();
  record.dynamicStats = {std::rint(power * kind.ratioStats.ratioDamage * kBoost),
                         JMath::JRoundToInt(power * kind.ratioStats.ratioHP * kBoost * kHealthBoost)};
  record.unitCriChance = kind.unitCriChance * kBoost;
  record.unitCriDamage = kind.unitCriDamage * kBoost;
  return record;
}

}  // namespace

void SpawnDummy::SpawnDummyTest() const {
  const DataSummonedUnit* kind = ReadDataAllSummonedStore::Instance().Find(dummy);
  if (!kind) return Log::Error("no summon or enemy has the id \"{}\"", dummy);
  if (unitTag != UnitTag::Player && unitTag != UnitTag::Enemy) return Log::Error("a dummy fights for Player or for Enemy");
  const DataTypeSummonUnit record = GetSummonedUnitStats(*kind);
  SummonAt(pos[unitTag == UnitTag::Player ? 0 : 1], *kind, record, unitTag);
  Log::Info("Summoned {} with {} health", kind->unitName, record.dynamicStats.unitHealth);
}

void SpawnLeader::Deploy() const {
  const DataPlayerLeader* definition = ReadDataAllLeaderStore::Instance().Find(leader);
  if (!definition) return Log::Error("no leader has the id \"{}\"", leader);
  if (unitTag != UnitTag::Player && unitTag != UnitTag::Enemy) return Log::Error("a leader fights for Player or for Enemy");
  Log::Info("Deployed {}", DeployLeader(object(), unitTag, *definition, CastleLayout::Load().PlacesOf("leader").at(0)).object().name);
}

void HowToSpawnUnit::OnStart() {
  if (Tester::Instance && Tester::Instance->isTestFPS) Log::Info("TestFPS: nothing is measured here; the tool \"benches\" does that");
}
