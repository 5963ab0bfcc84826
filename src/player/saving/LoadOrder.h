#pragma once

// The order in which the game is rebuilt from a new document: whatever stands lower here may rely on all that stands above it. Those with
// the same number follow each other as they were created.
namespace LoadOrder {

inline constexpr int kWallet = 0;
inline constexpr int kOwnedUnits = 0;
inline constexpr int kTownArchers = 0;
inline constexpr int kInventory = 0;
inline constexpr int kTimeBanks = 0;

inline constexpr int kCastleLevel = 1;
inline constexpr int kUnitLists = 1;

inline constexpr int kLands = 1;
inline constexpr int kCastle = 2;
inline constexpr int kWave = 2;
inline constexpr int kQuests = 2;
inline constexpr int kLoginWeek = 2;
inline constexpr int kMail = 2;
inline constexpr int kMiner = 2;

inline constexpr int kBuildings = 3;

inline constexpr int kFormations = 5;
inline constexpr int kWaveRewardText = 5;

inline constexpr int kWorldBoss = 5;
inline constexpr int kWorldMap = 5;
inline constexpr int kErrorLog = 6;

inline constexpr int kShortcuts = 10;
inline constexpr int kAnalytics = 10;
inline constexpr int kCommunity = 10;

}  // namespace LoadOrder
