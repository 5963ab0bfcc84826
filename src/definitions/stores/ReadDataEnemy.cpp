#include "definitions/stores/ReadDataEnemy.h"

#include "app/helpers/Extension.h"
#include "definitions/stores/DefinitionList.h"
#include "definitions/units/DataSummonedUnit.h"

ReadDataEnemy::ReadDataEnemy() : ReadDataEnemy(LoadFirst<DataEnemyType>(path)) {}

ReadDataEnemy::ReadDataEnemy(const DataEnemyType* table) {
  if (table) table_ = *table;
  for (Enemies* group : {&table_.flyingType, &table_.overwhelmType, &table_.warriorType, &table_.carryType, &table_.tankType}) {
    *group = DisableDataClean(*group);
    normalType_.insert(normalType_.end(), group->begin(), group->end());
  }
}

const ReadDataEnemy::Enemies& ReadDataEnemy::EnemyType(::EnemyType enemyType) const {
  switch (enemyType) {
    case ::EnemyType::Flying:
      return table_.flyingType;
    case ::EnemyType::Overwhelm:
      return table_.overwhelmType;
    case ::EnemyType::Carry:
      return table_.carryType;
    case ::EnemyType::Warrior:
      return table_.warriorType;
    case ::EnemyType::Tank:
      return table_.tankType;
    default:
      return normalType_;
  }
}

bool ReadDataEnemy::IsEnemyType(const IIdentity& identity, ::EnemyType enemyType) const {
  return Extension::FindObjectIdentity(EnemyType(enemyType), identity.uniqueID()) != nullptr;
}

CustomMixedType ReadDataEnemy::GetPercentMixed(int wave, UnitGenre unitGenre) const {
  const auto& mixes = unitGenre == UnitGenre::Boss    ? table_.customMixedBoss
                      : unitGenre == UnitGenre::Elite ? table_.customMixedElite
                                                      : table_.customMixedNormal;
  for (const CustomMixedType& mix : mixes) {
    if (mix.Matches(wave)) return mix;
  }
  return {0, 0, 50, 50, 50, 50, 50};
}
