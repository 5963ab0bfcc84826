#pragma once

#include <string>

// How often the player has beaten each world boss, and lost to it. The counts live in the player's document and nowhere else; whoever
// changes them asks for the save. Wins are kept only for the first two bosses.
namespace PlayerBattleWorldBoss {

int GetRoundWinBoss(const std::string& bossID);
int GetRoundLoseBoss(const std::string& bossID);

void AddProgress(const std::string& bossID);
void AddLoseProgress(const std::string& bossID);
void SetProgress(const std::string& bossID, int round);

}  // namespace PlayerBattleWorldBoss
