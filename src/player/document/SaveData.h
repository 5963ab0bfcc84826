#pragma once

#include "player/document/CloudRecords.h"

// One value in the device's save file. Every Get reads the file's value, every Set is on the disk when it returns.
template <class T>
struct LocalKey {
  const char* key;
  T (*fallback)() = nullptr;  // For a missing key, if that is not T{}.
  bool followsSlot = false;   // See SaveData::IsSimulateCustomSave.
  bool isLevel = false;       // Never below 1.

  T Get() const;
  void Set(T value) const;
};

template <class Record>
using LocalList = LocalKey<std::vector<Record>>;

// The save that lived on the device before progress moved to the cloud: `SaveData::NewItems.Get()`. Only the first group is still written.
namespace SaveData {

extern const LocalKey<std::map<std::string, int>> WorldMapLandUpgrades;
extern const LocalKey<std::vector<std::string>> UnlockTexts, NewItems, WorldMapProgresses;
extern const LocalKey<DateTime> LastDoubleCoin;

extern const LocalKey<int> Wave, CastleLevel, ArcherLevel, Level, Crystal, BlackCrystal, MinerTicket, AutoBattle, SkillPoint, WorkerLevel;
extern const LocalKey<int64_t> Gold;
extern const LocalKey<float> Exp;
extern const LocalKey<std::string> NextTime, PlayerName, PlayerQuote, ArrowLabEquip;
extern const LocalKey<std::vector<std::string>> UnlockUnits, ArrowLabUnlock;
extern const LocalKey<std::map<std::string, int>> WorldBossProgress;
extern const LocalKey<DateTime> TimeCollectResourceLand, NextTimeAds;
extern const LocalKey<FB_ConvertedTimeSpan> AutoBattleTime, BattleSpeedTime;
extern const LocalKey<FB_UserPlayTime> UserPlayTime;

extern const LocalList<FB_PlayerUnitContainer> HeroContainers, LeaderContainers, TowerContainers, TownArcherContainers;
extern const LocalList<FB_PlayerBuildingContainer> BannerContainers, FlagContainers, MineContainers, TownBuildingContainers;
extern const LocalList<FB_PlayerBuildingBuffAttribute> BuildingBuffContainers;
extern const LocalList<FB_PromoteUnitSave> PromoteHeroes, PromoteLeaders, PromoteTowers;
extern const LocalList<FB_BuildingItemEquipContainer> SummoningGemContainers, TreasureContainers;
extern const LocalList<FB_ContainerHeroHomecoming> HeroHomecomingContainers;
extern const LocalList<FB_TeamFormat> TeamFormatContainers;
extern const LocalList<FB_CovenPlaceContainer> CovenPlaceContainers;
extern const LocalList<FB_EquipmentContainer> EquipmentContainers;
extern const LocalList<FB_DataTypeItem> ItemList;
extern const LocalList<FB_ItemContainer> ItemsInventory, MinerResourceContainers;

// Whether a developer has sent the progress keys to a slot's file.
bool IsSimulateCustomSave();

}  // namespace SaveData
