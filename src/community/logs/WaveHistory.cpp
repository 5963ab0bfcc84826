#include "community/logs/WaveHistory.h"

#include "battle/castle/CastleUnit.h"
#include "battle/waves/T_WaveControl.h"

namespace WaveHistory {

int Wave() { return T_WaveControl::instance->WaveCurrent(); }

std::string Outcome() {
  const int health = T_WaveControl::instance->playerCastle()->currentHealth;
  return fmt::format("Wave [{}] {}", Wave(), health <= 0 ? " Fail !!! " : fmt::format(" Passed HP Castle left : {}", health));
}

LogFile::Lines Gains(StarterCurrency& currentStack) {
  const CurrencyStorages& wallet = *CurrencyStorages::Instance;
  const StarterCurrency& now = wallet.currencyStack;
  const StarterCurrency before = std::exchange(currentStack, now);
  const auto line = [](const char* name, auto balance, auto gain) { return fmt::format("{} : {}+({})", name, balance, gain); };
  return {line("Coin", wallet.Coin(), now.Coin - before.Coin), line("Crystal", wallet.Crystal(), now.Crystal - before.Crystal),
          line("EXP", wallet.EXP(), now.EXP - before.EXP), line("Level", wallet.Level(), now.Level - before.Level),
          line("SkillPoint", wallet.SkillPoint(), now.SkillPoint - before.SkillPoint)};
}

LogFile::Lines RepeatSection(const std::vector<HistoryWavePlay>& plays) {
  if (plays.empty()) return {};
  LogFile::Lines lines{"--- Wave Repeat Play ---"};
  for (const auto& [wave, round] : plays)
    if (round >= 2) lines.push_back(fmt::format("Play Wave {} => {} Round", wave, round));
  lines.emplace_back(kEndOfSection);
  return lines;
}

LogFile::Lines CurrencySection(const std::vector<HistoryCurrencyStack>& stacks, bool withLevel) {
  if (stacks.empty()) return {};
  LogFile::Lines lines{"--- CurrencyStack ---"};
  for (const auto& [wave, stack] : stacks) {
    const std::string level = withLevel ? fmt::format("Lv. : {}", stack.Level) : "";
    lines.push_back(fmt::format("Wave {} => c : {},cr : {},exp : {}{}", wave, stack.Coin, stack.Crystal, stack.EXP, level));
  }
  lines.emplace_back(kEndOfSection);
  return lines;
}

}  // namespace WaveHistory
