// Trials of the game's rules, on the player's own castle.

#include <deque>

#include "app/helpers/JDebug.h"
#include "battle/castle/CastleUnit.h"
#include "battle/damage/UnitUtility.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitBattleGroundBase.h"
#include "battle/phases/GameState.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/stats/UnitCalcStats.h"
#include "battle/units/IClone.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/towers/RollbackTowerSave.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaCalculate.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/trials/TrialsTool.h"
#include "player/units/PlayerContainer.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/casting/ISkillControl.h"
#include "town/buffs/ModulePermanentBuff.h"
#include "town/buffs/PermanentBuffBase.h"

namespace {

CollectDataAllUnit& Units() { return *CollectDataAllUnit::Instance; }

void StopSkills(const UnitList& units, float duration) {
  for (const StatsUnitController* unit : units)
    if (ISkillControl* skills = unit->IsUnitDie() ? nullptr : unit->clone->ISkillControl())
      skills->MyStopSkillControl().StopAllSkillTime(duration);
}

class J_PowerWaveCheck : public Component {
 public:
  std::vector<int> waves{1, 10, 100}, results;
  FIELDS(waves, results);
  ACTIONS(Trigger);

  void Trigger() {
    results.clear();
    std::ranges::transform(waves, std::back_inserter(results), FormulaEnemyWave::GetMaxPowerInWave_2);
  }
};

class J_TestTimeDelaySpawn : public Component {
 public:
  int wave = 1;
  float delayUnit = 0, delaySubWave = 0;
  FIELDS(wave, delayUnit, delaySubWave);
  ACTIONS(Func);

  void Func() {
    delayUnit = FormulaEnemyWave::GetSpawnUnitDelay(wave);
    delaySubWave = FormulaEnemyWave::GetSubWaveSpawnDelay(wave, FormulaEnemyWave::GentAmountEnemyInWave(wave));
  }
};

// Reads one stat of a unit on the castle in all its forms. Pairs are [flat, factor].
class J_TestBuffUnit : public Component {
 public:
  std::string unitID = "h001t1c1";
  ModifyStatsType stat = ModifyStatsType::Damage;
  std::map<ModifyStatsType, Vec2> currentStats;
  float result = 0, def = 0;
  Vec2 stats2Chanel, resultBack;
  std::vector<DataTypeBuff> skillCastBuffs, modEleDamages;
  // What it would be after these.
  std::vector<ContainerValueOperate> changes;
  float sumModifyStat = 0;
  FIELDS(unitID, stat, changes, result, sumModifyStat, stats2Chanel, resultBack, def, currentStats, skillCastBuffs, modEleDamages);
  ACTIONS(Trigger);

  void Trigger() {
    const UnitList team = Units().GetMyTeam(UnitTag::Player);
    const auto found = std::ranges::find(team, unitID, [](const StatsUnitController* unit) { return unit->dataUnit.unitID; });
    if (found == team.end()) return Log::Error("{} is not on the castle", unitID);
    StatsUnitController& unit = **found;
    if (GameState::Is(StateGame::PreparePhase)) unit.Init();

    const auto pair = [](Stats2Chanel value) { return Vec2{value.flat, value.mult}; };
    currentStats.clear();
    for (const StatOption& option : unit.stats) currentStats[option.statOption] = pair(option.value);
    result = unit.GetStatOnBattle(stat);
    sumModifyStat = FormulaCalculate::GetSumModifyStat(result, changes);
    stats2Chanel = pair(UnitCalcStats::FindStatOption(unit.stats, stat));
    resultBack = pair(UnitCalcStats::GetStatOptionUnit(unit, stat).value);
    skillCastBuffs = unit.unitBuffReceiver()->skillCastBuffs();
    modEleDamages = unit.unitBuffReceiver()->modEleDamages();
    if (stat == ModifyStatsType::Defense) def = std::min(result, BalanceStatsUnit::CAP_DEF);
  }
};

// Works out what a hit does to the castle or to the first enemy on the road, and deals it.
class J_DamageShooterTest : public Component {
 public:
  bool isCastle = true;
  int damage = 100;
  Elements element = Elements::Physical;
  float criRate = 0, criDMG = 50;
  // Lets chance take a little off the damage and the rate.
  bool isNoisy = false;
  // Whose opponents DamageToUnits hits.
  UnitTag unitTag = UnitTag::Player;
  float damageIncome = 0;
  FIELDS(isCastle, damage, element, criRate, criDMG, isNoisy, unitTag, damageIncome);
  ACTIONS(Trigger, DamageToUnits);

  void Trigger() {
    DamageData hit = Hit();
    if (isCastle) {
      damageIncome = FormulaCalculate::RawDamageIncomeCastle(*Units().GetMyCastle(UnitTag::Player), hit);
      return T_WaveControl::instance->playerCastle()->TakeDamaged(hit, true);
    }
    const UnitList enemies = Units().GetMyListAliveSummoned(UnitTag::Enemy);
    if (enemies.empty()) return Log::Error("there is no enemy on the road");
    damageIncome = FormulaCalculate::FinalDMGIncome(hit, *enemies.front()->object().Get<UnitBattleGroundBase>()).damage;
  }

  void DamageToUnits() const {
    const std::vector genres{UnitGenre::Normal, UnitGenre::Elite, UnitGenre::Leader, UnitGenre::Boss};
    const UnitList targets = Units().GetTargetUnits(unitTag, {genres, genres, {AttackType::Melee, AttackType::Range}}, 20, std::nullopt);
    if (targets.empty()) return;
    JDebug::SetMessage(fmt::format("DamageToUnits {} : {}", targets.front()->unitTag, targets.size()));
    for (StatsUnitController* target : targets) {
      DamageData hit = Hit();
      UnitUtility::DirectTakeDamaged(target, hit);
    }
  }

 private:
  DamageData Hit() const {
    return {.damage_value = static_cast<float>(isNoisy ? FormulaCalculate::DamageNoise(damage) : damage),
            .damage_element = element,
            .criRate = isNoisy ? FormulaCalculate::CriNoise(criRate) : criRate,
            .criDMG = criDMG};
  }
};

// Silences a row for the battle, or gives it its skills back.
class J_test : public Component {
 public:
  bool isDisable = true;
  FIELDS(isDisable);
  ACTIONS(DisableTower, DisableHero, DisableLeader, DisableArcher);

  void DisableTower() const { Disable(Units().GetTower(UnitTag::Player)); }
  void DisableHero() const { Disable(Units().GetMyHero(UnitTag::Player)); }
  void DisableLeader() const { Disable(Units().GetLeader(UnitTag::Player)); }
  void DisableArcher() const { Disable(Units().GetTownArcher(UnitTag::Player)); }

 private:
  void Disable(const UnitList& units) const { StopSkills(units, isDisable ? -1 : 0); }
};

class J_TestAbilityCloseATK : public Component {
 public:
  UnitTag targetTag = UnitTag::Player;
  BuffTargetGroup targetGroup = BuffTargetGroup::Hero;
  float duration = 3;
  FIELDS(targetTag, targetGroup, duration);
  ACTIONS(SetDeBuff);

  void SetDeBuff() const { StopSkills(Units().DefineGroupTarget(targetGroup, targetTag), duration); }
};

class PBuffTest : public PermanentBuffBase {
 public:
  std::vector<PermanentAbility> dataPlayerPermanentBuffs;
  FIELDS(dataPlayerPermanentBuffs);
  ACTIONS(Activate, UnExecute);

  void Activate() override {
    UnExecute();
    for (const PermanentAbility& ability : dataPlayerPermanentBuffs) {
      DataPlayerPermanentBuff& data = definitions_.emplace_back();
      data.unitID = data.unitName = fmt::format("PermanentBuffForTest#{}", definitions_.size());
      data.permanentAbility = ability;
      modulePermanentBuffs_.emplace_back(*this, data, ModifyBy::PermanentBuff).Activate();
    }
  }
  void UnExecute() override {
    for (ModulePermanentBuff& module : modulePermanentBuffs_) module.UnExecute();
    modulePermanentBuffs_.clear();
    definitions_.clear();
  }

 private:
  std::deque<DataPlayerPermanentBuff> definitions_;
  std::deque<ModulePermanentBuff> modulePermanentBuffs_;
};

// It deletes nothing: it sets the wave.
class J_DeleteSave : public Component {
 public:
  int wave = 1;
  FIELDS(wave);
  ACTIONS(Trigger);

  void Trigger() const { T_WaveControl::instance->SkipWaveSimulate(wave); }
};

class J_TestAddCurrency : public Component {
 public:
  CostType costType = CostType::Coin;
  int valueAdd = 1000;
  FIELDS(costType, valueAdd);
  ACTIONS(Trigger);

  void Trigger() const { CurrencyStorages::Instance->AddCurrency(costType, valueAdd, Gain::Gift); }
};

// Loses the records of all towers, so that their repair can be watched: at once, or when the document is next loaded.
class TowerSaveTrial : public Component {
 public:
  ACTIONS(MakeBugSaveTower, DataFix);

  void MakeBugSaveTower() const {
    PlayerContainer::Instance->towerContainers.clear();
    PlayerContainer::Instance->SavePlayerContainer(UnitType::Tower);
  }
  void DataFix() const { RollbackTowerSave::DataFix(); }
};

}  // namespace

void AddRuleTrials(Object& root, Inspector& inspector) {
  inspector.Show(root.Add<J_PowerWaveCheck>());
  inspector.Show(root.Add<J_TestTimeDelaySpawn>());
  inspector.Show(root.Add<J_TestBuffUnit>());
  inspector.Show(root.Add<PBuffTest>());
  inspector.Show(root.Add<J_DamageShooterTest>());
  inspector.Show(root.Add<J_test>());
  inspector.Show(root.Add<J_TestAbilityCloseATK>());
  inspector.Show(root.Add<J_DeleteSave>());
  inspector.Show(root.Add<J_TestAddCurrency>());
  inspector.Show(root.Add<TowerSaveTrial>());
  inspector.Show(*TownArchersCollectorControl::Instance);
}
