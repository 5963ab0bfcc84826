#pragma once

#include <optional>
#include <span>
#include <string>
#include <utility>

#include "devtools/simulate/SimulateUtility.h"

struct DamageData;

// The files of the hero simulations.
namespace SimulateLogs {

using SimulateUtility::HeroSimulateResult;

// All fights of one group at one wave.
struct GroupFight {
  std::string key;
  std::vector<HeroSimulateResult> results;
  // None against test enemies.
  std::optional<bool> isWin;
};

// The damage of one fight by "owner:skill", in the order of their first hits.
using DamageShares = std::vector<std::pair<std::string, double>>;
DamageShares SharesOf(std::span<const DamageData> hits);

void HeroSingleLogs(const std::vector<HeroSimulateResult>& results);
void HeroGroupLogs(const std::vector<GroupFight>& fights);
void HeroGroupLogs(const std::vector<DamageShares>& fights);

}  // namespace SimulateLogs
