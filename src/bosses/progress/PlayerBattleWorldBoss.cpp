/*
 * Reads and changes the counts of wins and losses in the player's document. The stored progress is
 * unpacked into a map, and a change has to be converted back, since the map is only a copy.
 * Without a document the counts read as 0 and changes do nothing.
 */
#include "bosses/progress/PlayerBattleWorldBoss.h"

#include <algorithm>

#include "definitions/bosses/DataWorldBoss.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "engine/math/Numbers.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"
#include "player/units/ExtensionCloudData.h"

using namespace ExtensionCloudData;

namespace PlayerBattleWorldBoss {

int GetRoundWinBoss(const std::string& bossID) {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  // A boss the map does not know counts as 0, and so does a negative entry.
  return document ? std::max(LoadWorldBossProgress1(*document)[bossID], 0) : 0;
}

int GetRoundLoseBoss(const std::string& bossID) {
  const FB_SaveData* document = SaveDataController::TemporarySave();
  return document ? LoadWorldBossProgress(document->WorldBossLoseProgresses)[bossID] : 0;
}

// Added in 64 bits, so a count at the largest int stays there instead of overflowing.
void AddProgress(const std::string& bossID) { SetProgress(bossID, Saturate<int>(int64_t{GetRoundWinBoss(bossID)} + 1)); }

void AddLoseProgress(const std::string& bossID) {
  FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document) return;
  auto losses = LoadWorldBossProgress(document->WorldBossLoseProgresses);
  losses[bossID] = Saturate<int>(int64_t{losses[bossID]} + 1);
  document->WorldBossLoseProgresses = ConvertToFbWorldBossProgress(losses);
}

void SetProgress(const std::string& bossID, int round) {
  FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document) return;
  auto wins = LoadWorldBossProgress1(*document);
  // A boss without an entry gets none, so AddProgress has no effect on it, whereas AddLoseProgress
  // starts a new count.
  if (!wins.contains(bossID)) return;
  wins[bossID] = round;
  document->WorldBossProgresses = ConvertToFbWorldBossProgress1(wins, *document);
}

}  // namespace PlayerBattleWorldBoss

int FormulaUnitStats::GetRoundWorldBoss(const DataWorldBoss& boss) { return PlayerBattleWorldBoss::GetRoundWinBoss(boss.ID()); }
