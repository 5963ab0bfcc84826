#pragma once

#include "community/logs/LogFile.h"
#include "player/wallet/CurrencyStorages.h"

// What the log files and the balancing history both note about waves.

struct HistoryWavePlay {
  int wave = 0;
  // How often it was started.
  int round = 0;
  FIELDS(wave, round);
};

struct HistoryCurrencyStack {
  int wave = 0;
  // All that had been received when its last battle ended.
  StarterCurrency stack;
  FIELDS(wave, stack);
};

namespace WaveHistory {

inline constexpr char kEndOfWave[] = "_____________", kEndOfSection[] = "------";

// The entry of that wave, which is added if there is none.
template <class Entry>
Entry& FindDataWave(int wave, std::vector<Entry>& list) {
  const auto found = std::ranges::find(list, wave, &Entry::wave);
  return found != list.end() ? *found : list.emplace_back(Entry{.wave = wave});
}

// These are about the battle that is being settled.
int Wave();
// "Wave [7]  Passed HP Castle left : 90"
std::string Outcome();
// "Coin : 900+(120)" and its like, for what came in since `currentStack`, which then catches up.
LogFile::Lines Gains(StarterCurrency& currentStack);

// With their headings, and nothing for an empty list.
LogFile::Lines RepeatSection(const std::vector<HistoryWavePlay>& plays);
LogFile::Lines CurrencySection(const std::vector<HistoryCurrencyStack>& stacks, bool withLevel);

}  // namespace WaveHistory
