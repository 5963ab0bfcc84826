#include "collections/results/Combatant.h"

#include <optional>

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/waveskills/SystemSkillsManager.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/stores/ReadDataAllFlag.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataTownArcher.h"
#include "definitions/stores/ReadDataWorldBoss.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/units/PlayerContainer.h"
#include "town/gems/SumonningGemStorePanelControl.h"

namespace {

constexpr UnitType kCollected[] = {UnitType::Hero, UnitType::Leader, UnitType::Tower};

bool IsDuel() { return Extension::IsCurrentBattleMode(BattleMode::PVPMode); }

std::string WithLevel(std::string_view name, int level) { return fmt::format("{} [{}]", name, level); }

Exhibit Sign(std::string_view id, std::string name, Sprite picture) {
  return {.id = std::string(id), .name = std::move(name), .picture = picture, .colours = Elements::Light};
}

Exhibit Portrait(const DataUnit& unit, const IUnitSkeletonAnimation& figure) {
  return Exhibit{.id = unit.unitID, .name = unit.unitName, .colours = unit.unitElement}.LookLike(figure);
}

// A flag strikes under the name of its skill.
const DataPlayerFlag* FlagWithSkill(std::string_view skillName) {
  for (const DataPlayerFlag* flag : ReadDataAllFlagStore::Instance().ArrayData()) {
    if (std::ranges::count(flag->abilities, skillName, &DataAbility::skillName) > 0) return flag;
  }
  return nullptr;
}

std::optional<int> OwnedLevel(std::string_view id, UnitType kind) {
  const PlayerUnitContainer* record = PlayerContainer::Instance->LoadPlayerContainer(id, kind);
  return record ? std::optional(record->sharedLevel) : std::nullopt;
}

// Of the player's first unit that calls this summon.
std::optional<int> SummonerLevel(const std::string& id) {
  for (const UnitType kind : kCollected) {
    for (const auto& [summoner, summons] : *ReadDataAllSummoned::Instance->PairWith(kind)) {
      const std::optional<int> level = std::ranges::count(summons, id) > 0 ? OwnedLevel(summoner, kind) : std::nullopt;
      if (level) return level;
    }
  }
  return std::nullopt;
}

// Of a gem's summon: that of the enemies so many waves on as the gem has levels.
std::optional<int> GemSummonLevel(const std::string& id) {
  const SumonningGemStorePanelControl* store = SumonningGemStorePanelControl::Instance;
  const std::optional<int> waveMod = store ? store->GemLevelFor(id) : std::nullopt;
  if (!waveMod) return std::nullopt;
  return JMath::JRoundToInt(FormulaEnemyWave::GetEnemyLevel(T_WaveControl::instance->waveGenerate + *waveMod));
}

std::string UnitSummonName(const Exhibit& summon, UnitTag side) {
  const auto addCharm = [side](UnitTag home) { return home == side ? "" : " [Charm] "; };
  if (IsDuel()) return summon.name;
  if (const std::optional<int> level = SummonerLevel(summon.id)) return WithLevel(summon.name, *level) + addCharm(UnitTag::Player);
  if (const std::optional<int> level = GemSummonLevel(summon.id)) return WithLevel(summon.name, *level) + addCharm(UnitTag::Player);
  if (!ReadDataAllSummonedStore::Instance().Find(summon.id)->isEnemy) return summon.name;
  const int level = JMath::JRoundToInt(FormulaEnemyWave::GetEnemyLevel(T_WaveControl::instance->waveGenerate));
  return WithLevel(summon.name, level) + addCharm(UnitTag::Enemy);
}

}  // namespace

Combatant Combatant::IDCheckTypeUnitTo(std::string_view id) {
  if (const DataSummonedUnit* summon = ReadDataAllSummonedStore::Instance().Find(id)) {
    Exhibit looks = Portrait(*summon, *summon);
    if (summon->isEnemy) looks.colours = Elements::Thunder;
    return {UnitType::Summon, std::move(looks)};
  }
  for (const UnitType kind : kCollected) {
    if (const DataUnitTier* unit = DataUnitQuery::FindUnit(id, kind)) return {kind, Exhibit::Of(*unit)};
  }
  if (const DataPlayerTownArcher* archer = ReadDataTownArcher::Instance().Find(id)) {
    Exhibit looks = Portrait(*archer, *archer);
    looks.name = "TownArcher";
    if (TownArchersCollectorControl::Instance) looks.skin = TownArchersCollectorControl::Instance->GetCurrentSkin();
    return {UnitType::TownArcher, std::move(looks)};
  }
  if (const DataWorldBoss* boss = ReadDataWorldBoss::Instance().Find(id))
    return {UnitType::Other, Portrait(*boss->dataSummonedUnit, *boss->dataSummonedUnit)};
  if (const DataTypeWaveSkill* skill = SystemSkillsManager::Find(id)) return {UnitType::Other, Sign(id, skill->nameSkill, skill->icon)};
  if (id == kPlayerCastleID) return {UnitType::Castle, Sign(id, "Castle Player", "icons/castle")};
  if (id == kEnemyCastleID) return {UnitType::Castle, Sign(id, "Castle Enemy", "icons/castle")};
  if (const DataPlayerFlag* flag = FlagWithSkill(id)) return {UnitType::Other, Sign(id, flag->unitName, flag->GetIconAbility())};
  return {UnitType::Other, Sign(id, fmt::format("Unknown - {}", id), "icons/swords")};
}

std::string Combatant::UnitName(UnitTag side) const {
  if (unitType == UnitType::Summon) return UnitSummonName(looks, side);
  if (IsDuel()) return looks.name;
  if (const DataWorldBoss* boss = ReadDataWorldBoss::Instance().Find(looks.id))
    return WithLevel(looks.name, FormulaUnitStats::GetRoundWorldBoss(*boss));
  if (unitType == UnitType::TownArcher) return WithLevel(looks.name, TownArchersCollectorControl::Instance->TownArcherLevel());
  // A guild's champion has no record of the player's.
  const std::optional<int> level = OwnedLevel(looks.id, unitType);
  return level ? WithLevel(looks.name, *level) : looks.name;
}
