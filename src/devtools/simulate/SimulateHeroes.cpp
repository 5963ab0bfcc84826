/*
 * Runs a series of fights with one hero each and turns the damage meter's readings into log rows.
 * BeginSeries builds the list of fights; the base class then alternates InputNextData and
 * SaveOnCSV, and WriteCSV closes the series. The number of results doubles as the index of the
 * next fight, so each finished fight must add exactly one.
 */
#include "devtools/simulate/SimulateHeroes.h"

#include "battle/damage/DPSTest.h"
#include "collections/flags/FlagCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "devtools/simulate/SimulateLogs.h"
#include "engine/core/Scenes.h"
#include "town/gems/ParentStatsBase.h"

using SimulateUtility::HeroSimulateResult;

namespace {

// Under the name of the first hero.
HeroSimulateResult AverageOf(std::span<const HeroSimulateResult> results) {
  // The list must not be empty, as the first result is read here and the sums are divided by the
  // count. The figures not named start at zero, so each sum begins clean.
  HeroSimulateResult average{results.front().hero};
  using R = HeroSimulateResult;
  for (double R::* figure : {&R::Dps, &R::TotalDmg, &R::TotalHit, &R::TotalTime}) {
    for (const R& result : results) average.*figure += result.*figure;
    average.*figure /= static_cast<double>(results.size());
  }
  return average;
}

}  // namespace

Heroes SimulateHeroes::ConfigListHeroesSimulate() const {
  using namespace HeroesCollection;
  // Passing null as the exception drops list entries that were left unset. Tiers, roles and
  // exceptHeroes play no part in this branch.
  if (!heroesSetting.isRunAllHeroes) return ExceptHeroes(heroesSetting.customHeroes, {nullptr});
  std::vector<RoleInTeam> roles;
  if (heroesSetting.isRunHeroDamageDealer) roles.push_back(RoleInTeam::DamageDealer);
  if (heroesSetting.isRunHeroSummon) roles.push_back(RoleInTeam::Summoner);
  if (heroesSetting.isRunHeroBuff) roles.push_back(RoleInTeam::Supporter);
  return ExceptHeroes(GetHeroesWithRole(roles, GetHeroesWithTier(heroesSetting.Tiers())), heroesSetting.exceptHeroes);
}

// The meter counts every hit.
std::vector<Object*> SimulateHeroes::Bystanders() const {
  std::vector<Object*> others = SimulateHeroesBase::Bystanders();
  others.push_back(&TowerCollectorControl::Instance->object());
  others.push_back(&LeaderCollectorControl::Instance->object());
  others.push_back(&FlagCollectorControl::Instance->object());
  if (auto* summoner = Scenes::Find<ParentStatsBase>()) others.push_back(&summoner->object());
  return others;
}

bool SimulateHeroes::BeginSeries() {
  results_.clear();
  heroesSimulate_ = ConfigListHeroesSimulate();
  if (heroesSimulate_.empty()) {
    Log::Error("The settings leave no hero to simulate");
    return false;
  }
  // A negative count would become a huge number once stored as a size, so it is cut to 0.
  repeats_ = std::max(repeatCount, 0);
  const DataPlayerHero* last = heroesSimulate_.back();
  // Heroes A and B with 2 repeats become A, B, B, B, so the fights need no special case for
  // repeats.
  heroesSimulate_.insert(heroesSimulate_.end(), repeats_, last);
  return true;
}

bool SimulateHeroes::InputNextData() {
  // After 2 results the hero at index 2 is next; the series ends when each entry has its result.
  if (results_.size() == heroesSimulate_.size()) return false;
  Deploy({heroesSimulate_[results_.size()]}, heroesSetting.heroLevel);
  return true;
}

void SimulateHeroes::SaveOnCSV(bool /*isWin*/) {
  const DPSTest& meter = *DPSTest::Instance;
  results_.push_back({heroesSimulate_[results_.size()], meter.dps, meter.totalDMG, static_cast<double>(meter.totalHit), countingTime});
}

void SimulateHeroes::WriteCSV() {
  // A series that broke off early is written fight by fight, without an average.
  const bool wasRepeated = repeats_ > 0 && results_.size() == heroesSimulate_.size();
  // Four fights of one hero become two rows: the fourth fight, then the average of the first
  // three. A repeat means at least two results, so the average has something to work on.
  if (wasRepeated) results_ = {results_.back(), AverageOf(std::span(results_).first(results_.size() - 1))};
  SimulateLogs::HeroSingleLogs(results_);
}
