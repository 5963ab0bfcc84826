#pragma once

#include <optional>

#include "player/document/CloudRecords.h"

// All progress of one player: one document in the cloud, always written whole. A field that a stored document lacks keeps its default.
// The optional records are those whose absence means something; all but NavigatorTip, GoogleSignIn and GuildPlayerSave are filled in
// before any component sees the document. Fields named "other" hold what belongs to another day or week than the present one: see TurnTo.
struct FB_SaveData {
  DateTime Timestamp;  // Of the last save.
  FB_Currency Currency;
  int CastleLevel = 0;
  int ArcherLevel = 0;
  int Wave = 0;         // The next one to play.
  int SkippedWave = 0;  // The last one that an ability has ended by skipping.

  std::vector<FB_PlayerUnitContainer> HeroContainers;
  std::vector<FB_PlayerUnitContainer> TowerContainers;
  std::vector<FB_PlayerUnitContainer> LeaderContainers;
  std::vector<FB_PlayerUnitContainer> TownArcherContainers;
  std::vector<std::string> UnlockUnit;          // Lock keys.
  std::vector<std::string> WorldMapProgresses;  // Lands whose battle was won.
  std::vector<FB_PromoteUnitSave> HeroPromotes;
  std::vector<FB_PromoteUnitSave> TowerPromotes;
  std::vector<FB_PromoteUnitSave> LeaderPromotes;
  std::vector<FB_PlayerBuildingContainer> FlagContainers;
  std::vector<FB_PlayerBuildingContainer> BannerContainers;
  std::vector<FB_PlayerBuildingContainer> TownBuildingContainers;
  std::vector<FB_PlayerBuildingBuffAttribute> BuildingBuffContainers;

  std::vector<FB_ItemContainer> InventoryList;
  std::vector<FB_EquipmentContainer> BM_Equipment;
  std::vector<FB_DataTypeItem> BM_Item;
  std::string NextTime;  // When the black market renews, as DateTime::ToText writes it. Empty: now.
  FB_ArcherLab ArcherLab;
  std::string ArcherShop;  // The town archers' skin.
  std::vector<FB_ContainerHeroHomecoming> HeroHomecomingContainers;
  std::vector<FB_TeamFormat> TeamFormats;
  std::vector<FB_CovenPlaceContainer> CovenPlaceContainers;
  std::vector<FB_WorldBossProgress> WorldBossProgresses;
  std::vector<FB_WorldBossProgress> WorldBossLoseProgresses;
  FB_WorldBossReward WorldBossReward;
  DateTime TimeCollectResourceLand;
  FB_LandIncome LandIncome;

  std::string PlayerName;
  std::string PlayerQuote;
  FB_ConvertedTimeSpan AutoBattleTime;
  FB_ConvertedTimeSpan BattleSpeedTime;
  DateTime NextTimeAds;
  DateTime LastDoubleCoin;  // When an advert last doubled a wave's coins.
  std::string _SessionID;   // Of the one device that may write.
  std::vector<FB_BuildingItemEquipContainer> SummoningGems;
  std::vector<FB_BuildingItemEquipContainer> Treasures;
  std::optional<FB_GoogleSignIn> GoogleSignIn;
  std::optional<FB_UserPlayTime> userPlayTime;
  int MinerLevel = 0;
  std::vector<FB_PlayerBuildingContainer> MinerContainers;
  std::vector<FB_ItemContainer> MinerResourceContainers;
  int64_t MinerClockSetBackSec = 0;  // See PaidTime.
  std::optional<FB_NavigatorTip> NavigatorTip;

  DateTime TimeCreateAccount;
  int64_t TotalCoinReceive = 0;
  int64_t TotalCrystalReceive = 0;
  std::string AppVersion;
  int64_t User_LoseCount = 0;
  int64_t User_ReplayCount = 0;
  int64_t User_ReplayLoseCount = 0;
  float User_WinRate = 0;  // In percent.
  std::string User_UID;

  std::optional<FB_DailyRewardClaim> DailyRewardClaim;
  FB_DailyRewardClaim OtherRewardClaim;
  int WaveProgression = 0;  // Waves won in this leaderboard week.
  DateTime WP_LastReset;
  FB_WaveWeek OtherWaveWeek;
  int ClaimStackTotal = 0;
  int MailReceipt = 0;  // Of the last mail whose attachments have been paid.
  std::vector<FB_WorldMapProgress> Player_WorldMapProgresses;
  std::optional<FB_QuestProgress> QuestProgress;
  std::optional<FB_PlayerNavigator> Player_Navigator;
  std::optional<FB_PlayerTimeStamp> Player_Timestamps;
  int Player_WB_Win_FireDemon = 0;
  int Player_WB_Win_MistWalker = 0;
  std::optional<FB_GuildPlayerSave> GuildPlayerSave;
  std::vector<FB_Report> Reports;
  // Which formation fights in the arena: 0 for the one in use, 1 to 3 for a saved one.
  std::optional<int> PVPOffendUsed, PVPDefendUsed;

  FIELDS(Timestamp, Currency, CastleLevel, ArcherLevel, Wave, HeroContainers, TowerContainers, LeaderContainers, TownArcherContainers,
         UnlockUnit, WorldMapProgresses, HeroPromotes, TowerPromotes, LeaderPromotes, FlagContainers, BannerContainers,
         TownBuildingContainers, BuildingBuffContainers, InventoryList, BM_Equipment, BM_Item, NextTime, ArcherLab, ArcherShop,
         HeroHomecomingContainers, TeamFormats, CovenPlaceContainers, WorldBossProgresses, WorldBossLoseProgresses, WorldBossReward,
         TimeCollectResourceLand, PlayerName, PlayerQuote, AutoBattleTime, BattleSpeedTime, NextTimeAds, LastDoubleCoin, _SessionID,
         SummoningGems, Treasures, GoogleSignIn, userPlayTime, MinerLevel, MinerContainers, MinerResourceContainers, NavigatorTip,
         TimeCreateAccount, TotalCoinReceive, TotalCrystalReceive, AppVersion, User_LoseCount, User_ReplayCount, User_ReplayLoseCount,
         User_WinRate, User_UID, DailyRewardClaim, WaveProgression, WP_LastReset, ClaimStackTotal, MailReceipt, Player_WorldMapProgresses,
         QuestProgress, Player_Navigator, Player_Timestamps, Player_WB_Win_FireDemon, Player_WB_Win_MistWalker, GuildPlayerSave,
         SkippedWave, LandIncome, MinerClockSetBackSec, OtherRewardClaim, OtherWaveWeek, Reports, PVPOffendUsed, PVPDefendUsed);
};
