#include "battle/waves/WaveGenerate.h"

#include <map>

#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/waves/CalcEnemyWave.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaEnemyWave.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/remote/ABBalanceController.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataEnemy.h"
#include "definitions/waves/DataSpecialEnemies.h"
#include "definitions/waves/ManualWaveCollector.h"

namespace {

using Enemies = std::vector<const DataSummonedUnit*>;

auto Entries(WavePlayListDataType& list) {
  return list.subWaveEnemySet | std::views::transform(&SubWaveEnemySet::enemies) | std::views::join;
}

float Worth(const EnemySet& entry) { return entry.power * entry.enemy->GetMultPowerOnUnit(); }

// One wave while it is put together: first its places, then who stands in them, the most important first.
class WaveDraft {
 public:
  WaveDraft(const WaveRecipe& recipe, const DataSpecialEnemies* keptOut)
      : recipe_(recipe),
        keptOut_(keptOut),
        count_(std::max(recipe.subWaves, 1)),
        bossSubWave_(std::clamp(FormulaEnemyWave::GetSubWaveBoss(count_), 1, count_)) {
    PrepareSubWave();
    InsertBoss();
    InsertElite();
    InsertNormal();
    InsertManual();
  }

  WavePlayListDataType CreateWavePlayListDataType() const {
    WavePlayListDataType list{.waveIndexOfOverwrite = recipe_.wave};
    for (const SubWaveEnemySet& subWave : subWaves_ | std::views::values) list.subWaveEnemySet.push_back(subWave);
    return list;
  }

 private:
  void PrepareSubWave() {
    int places = 0;
    for (int number = 1; number <= count_; ++number) {
      const int amount = FormulaEnemyWave::GetAmountUnitInSubWave(number, recipe_.places, JMath::JFactorial(count_));
      subWaves_[number].InitAmountEnemies(amount);
      places += amount;
    }
    // Without any power an enemy would be born dead, and the wave would wait for its death for ever.
    power_ = static_cast<float>(std::max(1, recipe_.totalPower / places));
    level_ = static_cast<float>(FormulaUnitStats::PowerToLevelRoughly(power_, UnitType::Summon));
    if (recipe_.bosses > 0) MakeRoomForBosses();
  }

  // The bosses come alone, if there are other sub-waves to take their escort.
  void MakeRoomForBosses() {
    SubWaveEnemySet& theirs = subWaves_[bossSubWave_];
    for (int number = 1; count_ > 1 && !theirs.IsEnemyFull(); number = number % count_ + 1) {
      if (number == bossSubWave_) continue;
      theirs.AddEnemiesOnSubWave(1);
      subWaves_[number].InitAddEnemiesOnSubWave(1);
    }
    theirs.InitAddEnemiesOnSubWave(recipe_.bosses);
  }

  void InsertBoss() {
    if (recipe_.bosses <= 0) return;
    const auto* boss = CalcEnemyWave::SelectWeightUnit(CalcEnemyWave::CreateWeightUnit(Unlocked(UnitGenre::Boss), recipe_.bossMix));
    if (!boss) return;
    EnemySet entry(boss, recipe_.bosses, level_);
    entry.power = power_;
    Place(bossSubWave_, {entry});
  }

  // One into each of the sub-waves before the last, which takes those for whom there is none.
  void InsertElite() {
    Enemies candidates = Unlocked(UnitGenre::Elite);
    if (candidates.empty()) candidates = Ordinary();
    Enemies unused;
    for (int elite = 0; elite < recipe_.elites && !candidates.empty(); ++elite) {
      if (unused.empty()) unused = candidates;
      const std::vector<EnemySet> entries = CalcEnemyWave::CreateEnemyInSubWave_2(level_, 1, power_, unused, recipe_.eliteMix);
      std::erase(unused, entries.front().enemy);
      const int number = count_ - recipe_.elites + elite;
      Place(number > 0 ? number : count_, entries);
    }
  }

  void InsertNormal() {
    const Enemies candidates = Ordinary();
    if (candidates.empty()) return JDebug::SetErrorMessage(fmt::format("Wave {} has no enemies to choose from", recipe_.wave), true, true);
    for (auto& [number, subWave] : subWaves_)
      Place(number, CalcEnemyWave::CreateEnemyInSubWave_2(level_, subWave.GetSubWaveAmount, power_, candidates, recipe_.normalMix));
  }

  void InsertManual() {
    const ManualWavePlayListData* manual = recipe_.manualWave;
    if (!manual || manual->subWaveEnemySet.empty()) return;
    if (manual->isOverrideAllSubWave) subWaves_.clear();
    for (const ManualSubWaveEnemySet& written : manual->subWaveEnemySet) {
      if (!manual->isOverrideAllSubWave && !subWaves_.contains(written.subWave))
        JDebug::SetMessage(fmt::format("Can't find sub wave {}", written.subWave));
      if (written.isOverrideOnSubWave_Optional) subWaves_[written.subWave].enemies.clear();
    }
    for (const ManualSubWaveEnemySet& written : manual->subWaveEnemySet)
      Place(written.subWave, FormulaEnemyWave::ManualSubWaveToEnemySets(written, recipe_.wave));
  }

  void Place(int number, const std::vector<EnemySet>& entries) {
    SubWaveEnemySet& subWave = subWaves_[number];
    subWave.AddEnemySet(entries);
    for (const EnemySet& entry : entries) subWave.AddEnemiesOnSubWave(entry.amountPerRound);
  }

  Enemies Unlocked(UnitGenre genre, std::optional<int> wave = {}) const {
    const Enemies unlocked = ReadDataAllSummonedStore::Instance().ListUnlock(genre, wave.value_or(recipe_.enemyUnlock));
    return keptOut_ ? keptOut_->FilterOutForNormalWave(unlocked) : unlocked;
  }

  // Before the first ordinary enemy is due, the earliest ones stand in.
  Enemies Ordinary() const {
    if (Enemies unlocked = Unlocked(UnitGenre::Normal); !unlocked.empty()) return unlocked;
    const Enemies all = Unlocked(UnitGenre::Normal, std::numeric_limits<int>::max());
    if (all.empty()) return all;
    const auto waveOf = [](const DataSummonedUnit* enemy) { return ABBalanceController::UnlockWaveOf(*enemy); };
    return Unlocked(UnitGenre::Normal, waveOf(std::ranges::min(all, {}, waveOf)));
  }

  const WaveRecipe& recipe_;
  const DataSpecialEnemies* keptOut_;
  int count_;
  int bossSubWave_;
  float power_ = 0;
  float level_ = 0;
  std::map<int, SubWaveEnemySet> subWaves_;
};

// A wave made of kinds that use less than half of their power is made stronger to make up for it.
void ConfigPowerEnemies(WavePlayListDataType& list) {
  float given = 0, used = 0;
  for (const EnemySet& entry : Entries(list)) {
    const float power = entry.power * static_cast<float>(entry.amountPerRound);
    given += std::rint(power);
    used += std::rint(power * entry.enemy->GetMultPowerOnUnit());
  }
  const float factor = std::ceil(given / (used == 0 ? 1 : used) * 0.5f);
  for (EnemySet& entry : Entries(list)) entry.power *= factor;
}

}  // namespace

void WaveGenerate::OnCreate() {
  Instance = this;
  _dataSpecialEnemies = Assets::Load<DataSpecialEnemies>(DataSpecialEnemies::path);
  _manualWaveCollector = Assets::Load<ManualWaveCollector>(ManualWaveCollector::path);
}

WaveRecipe WaveGenerate::RecipeOf(int wave) const {
  using namespace FormulaEnemyWave;
  wave = std::max(wave, 1);
  const ReadDataEnemy& groups = ReadDataEnemy::Instance();
  return {
      .wave = wave,
      .enemyUnlock = wave,
      .totalPower = GetMaxPowerInWave_2(wave),
      .subWaves = GetAmountSubWave(wave),
      .places = GentAmountEnemyInWave(wave),
      .elites = GetAmountEliteInWave(wave),
      .bosses = GetAmountBossInWave(wave),
      .normalMix = groups.GetPercentMixed(wave, UnitGenre::Normal),
      .eliteMix = groups.GetPercentMixed(wave, UnitGenre::Elite),
      .bossMix = groups.GetPercentMixed(wave, UnitGenre::Boss),
      .manualWave = _manualWaveCollector ? _manualWaveCollector->GetManualWave(wave) : nullptr,
      .coinPool = FormulaCurrency::GetPoolCoinInWave(wave),
      .expPool = FormulaCurrency::GetPoolEXPInWave(wave),
  };
}

WavePlayListDataType WaveGenerate::GetMonsterWave(const WaveRecipe& recipe, BattleMode battleMode) const {
  const WaveDraft draft(recipe, battleMode == BattleMode::Wave ? _dataSpecialEnemies : nullptr);
  WavePlayListDataType list = draft.CreateWavePlayListDataType();
  ConfigPowerEnemies(list);
  EditCurrency(list, recipe.coinPool, recipe.expPool);
  return list;
}

void WaveGenerate::EditCurrency(WavePlayListDataType& list, int coinPool, int expPool) {
  float total = 0;
  for (const EnemySet& entry : Entries(list)) total += Worth(entry) * static_cast<float>(entry.amountPerRound);

  int entries = 0;
  int64_t coins = 0;
  for (EnemySet& entry : Entries(list)) {
    const auto share = [&](int pool) { return total > 0 ? std::ceil(static_cast<float>(pool) / total * Worth(entry)) : 0; };
    entry.coinValue = Saturate<int>(share(coinPool));
    entry.expValue = share(expPool);
    ++entries;
    coins += entry.coinValue;
  }

  if (JDebugManager::Instance && JDebugManager::Instance->isShowWaveCoin) {
    JDebug::SetMessage(fmt::format("Coin Pool {}", coinPool));
    JDebug::SetMessage(fmt::format("Sum enemy amount {} : sum Coin wave  {}", entries, coins));
  }
}
