#pragma once

// The records inside the player's document. A field's name is the name it is stored under, odd spellings included: renaming one loses
// what players have saved in it.

#include <map>
#include <string>
#include <vector>

#include "definitions/types/ConvertedTimeSpan.h"
#include "definitions/types/Enums.h"
#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

struct FB_Currency {
  int64_t Coin = 0;
  int Crystal = 0;
  int BlackCrystal = 0;
  int MinerTicket = 0;
  int Level = 0;
  float EXP = 0;  // Towards the next level.
  int SkillPoint = 0;
  int AutoBattle = 0;
  FIELDS(Coin, Crystal, BlackCrystal, MinerTicket, Level, EXP, SkillPoint, AutoBattle);
};

// --- Units and buildings

// One equipment position of a unit.
struct FB_Equipment {
  std::string ItemID;
  bool IsEquipped = false;
  FIELDS(ItemID, IsEquipped);
};

// An owned hero, tower, leader or town archer, or a guild champion.
struct FB_PlayerUnitContainer {
  std::string ID;
  int Slot = 0;  // 99: owned but not placed.
  int SharedLevel = 0;
  int AutoSkill = 0;
  FB_Equipment Weapon;
  FB_Equipment Accessory;
  FIELDS(ID, Slot, SharedLevel, AutoSkill, Weapon, Accessory);
};

// The form that a unit family has been promoted to.
struct FB_PromoteUnitSave {
  std::string MainID;
  std::string UnitID;
  std::string UnitName;
  FIELDS(MainID, UnitID, UnitName);
};

// An owned banner, flag, town building or miner's worker.
struct FB_PlayerBuildingContainer {
  std::string ID;
  int Slot = 0;  // 99: owned but not placed.
  FIELDS(ID, Slot);
};

struct FB_LevelProgressBuffBuilding {
  std::string id;
  int level = 0;
  const std::string& uniqueID() const { return id; }
  const std::string& nameObject() const { return id; }
  FIELDS(id, level);
};

// The levels bought in one buff building. Only the map is read back, the list repeats it.
struct FB_PlayerBuildingBuffAttribute {
  std::string id;
  std::map<std::string, int> levelProgressionBuff;
  std::vector<FB_LevelProgressBuffBuilding> levelProgressionBuffStruct;
  FIELDS(id, levelProgressionBuff, levelProgressionBuffStruct);
};

// A summoning gem or a treasure.
struct FB_BuildingItemEquipContainer {
  std::string id;
  int slot = 0;
  int level = 0;
  const std::string& uniqueID() const { return id; }
  const std::string& nameObject() const { return id; }
  FIELDS(id, slot, level);
};

struct FB_TeamFormatUnit {
  std::string id;
  int slotIndex = 0;
  FIELDS(id, slotIndex);
};

// The units of one kind in one saved formation.
struct FB_TeamFormat {
  std::string keyGroup;
  std::string nameGroup;  // "HERO", "LEADER", "TOWER", "BANNER" or "FLAG".
  std::vector<FB_TeamFormatUnit> units;
  FIELDS(keyGroup, nameGroup, units);
};

// --- Items and the town

struct FB_ItemContainer {
  std::string ItemID;
  std::string ItemName;
  int Amount = 0;
  int CurrentEnhance = 0;
  ::ItemTier ItemTier{};
  std::string EquippedBy;  // The unit that wears it.
  FIELDS(ItemID, ItemName, Amount, CurrentEnhance, ItemTier, EquippedBy);
};

// An equipment offer of the black market, which is generated again from its seed.
struct FB_EquipmentContainer {
  std::string Seed;
  ::ItemTier ItemTier{};
  FIELDS(Seed, ItemTier);
};

struct FB_Cost {
  ::CostType CostType{};
  int Cost = 0;  // The final amount, never scaled again.
  bool IsRounded = false;
  FIELDS(CostType, Cost, IsRounded);
};

// An item offer of the black market.
struct FB_DataTypeItem {
  std::string ItemID;
  std::string ItemName;
  ::ItemType ItemType{};
  ::ItemTier ItemTier{};
  FB_Cost Price;
  float PosStat = 0;
  FIELDS(ItemID, ItemName, ItemType, ItemTier, Price, PosStat);
};

struct FB_ArcherLab {
  std::string Equip;
  std::vector<std::string> UnlockArrows;
  FIELDS(Equip, UnlockArrows);
};

struct FB_ContainerHeroHomecoming {
  std::string UnitID;
  int DamageLV = 0;
  int CriChanceLV = 0;
  int CriDamageLV = 0;
  int CooldownLV = 0;
  int CostLV = 0;
  FIELDS(UnitID, DamageLV, CriChanceLV, CriDamageLV, CooldownLV, CostLV);
};

struct FB_CovenPlaceContainer {
  std::string UnitID;
  int AmountKills = 0;
  std::string Weakness;  // "None" or the name of an element.
  FIELDS(UnitID, AmountKills, Weakness);
};

// --- The world

struct FB_WorldMapProgress {
  std::string id;
  MapSpotStatus mapSpotStatus{};
  int levelUpgarde = 0;
  FIELDS(id, mapSpotStatus, levelUpgarde);
};

struct FB_WorldBossProgress {
  std::string id;
  int round = 0;
  FIELDS(id, round);
};

// What a battle against a world boss has brought, until the player claims it.
struct FB_WorldBossReward {
  std::string BossID;
  bool IsWin = false;
  std::vector<FB_ItemContainer> Items;
  FIELDS(BossID, IsWin, Items);
};

// --- Time and profile

using FB_ConvertedTimeSpan = ConvertedTimeSpan;

struct FB_UserPlayTime {
  DateTime lastLogin;
  DateTime lastLogout;
  FB_ConvertedTimeSpan totalPlayTime;
  std::map<std::string, DateTime> lastDeeds;  // On each device, by its session: see KeptSave::IsLoss.
  FIELDS(lastLogin, lastLogout, totalPlayTime, lastDeeds);
};

struct FB_GoogleSignIn {
  std::string DisplayName;
  std::string UserId;
  std::string Email;
  std::string ImageUrl;
  FIELDS(DisplayName, UserId, Email, ImageUrl);
};

// What the conquered lands still owe beside the time since their last collection, for time in which they paid less.
struct FB_LandIncome {
  int64_t Coin = 0;
  int64_t Crystal = 0;
  int64_t ClockSetBackSec = 0;  // See PaidTime.
  FIELDS(Coin, Crystal, ClockSetBackSec);
};

// The waves won in one leaderboard week.
struct FB_WaveWeek {
  DateTime Reset;
  int Waves = 0;
  FIELDS(Reset, Waves);
};

struct FB_DailyRewardClaim {
  int claimStack = 0;
  DateTime lastClaim;
  FIELDS(claimStack, lastClaim);
};

struct FB_PlayerTimeStamp {
  DateTime lastClaimedWeeklyLeaderboard;
  DateTime otherClaimedWeeklyLeaderboard;
  FIELDS(lastClaimedWeeklyLeaderboard, otherClaimedWeeklyLeaderboard);
};

// --- Quests and tutorial

// One set of quests; both lists go by the quest's position in the set.
struct FB_SubQuestProgress {
  DateTime questStartDate;
  std::vector<int> questProgressList;
  std::vector<bool> questCompeteList;
  int useCoinAmount = 0;
  bool isExtraRewardPaid = false;
  // By the quest on the published list: the one that this player got for it.
  std::map<std::string, std::string> chosenQuests;
  FIELDS(questStartDate, questProgressList, questCompeteList, useCoinAmount, isExtraRewardPaid, chosenQuests);
};

struct FB_QuestProgress {
  FB_SubQuestProgress dailyQuestProgress;
  FB_SubQuestProgress weeklyQuestProgress;
  FB_SubQuestProgress ChapterQuestProgress;
  int currentChapter = 0;
  FB_SubQuestProgress otherDailyQuestProgress;
  FB_SubQuestProgress otherWeeklyQuestProgress;
  FIELDS(dailyQuestProgress, weeklyQuestProgress, ChapterQuestProgress, currentChapter, otherDailyQuestProgress, otherWeeklyQuestProgress);
};

// The tutorial of older documents, where true means "not shown yet".
struct FB_NavigatorTip {
  bool isFirstPlay = false;
  bool isFirstBattle = false;
  bool isFirstWaveEnd = false;
  bool isFirstUnlockSlotHero = false;
  bool isFirstSelectSlotHero = false;
  bool isFirstUnlockSlotTower = false;
  bool isFirstSelectSlotTower = false;
  bool isFirstUnlockSlotBuilding = false;
  bool isFirstSelectSlotBuilding = false;
  bool isFirstLevelUp = false;
  FIELDS(isFirstPlay, isFirstBattle, isFirstWaveEnd, isFirstUnlockSlotHero, isFirstSelectSlotHero, isFirstUnlockSlotTower,
         isFirstSelectSlotTower, isFirstUnlockSlotBuilding, isFirstSelectSlotBuilding, isFirstLevelUp);
};

// Which steps of the tutorial are completed.
struct FB_PlayerNavigator {
  bool isNavFirstPlay = false;
  bool isNavFirstBattle = false;
  bool isNavFirstWaveEnd = false;
  bool isNavFirstUnlockSlotHero = false;
  bool isNavFirstSelectSlotHero = false;
  bool isNavFirstUnlockSlotTower = false;
  bool isNavFirstSelectSlotTower = false;
  bool isNavFirstUnlockSlotBuilding = false;
  bool isNavFirstSelectSlotBuilding = false;
  bool isNavFirstLevelUp = false;
  bool isNavFirstInfoPanel = false;
  bool isNavFirstBattleResult = false;
  bool isNavFirstQuest = false;
  bool isNavFirstLeaderboard = false;
  bool isNavFirstBanner = false;
  bool isNavFirstLeader = false;
  bool isNavFirstFlag = false;
  bool isNavFirstWaveSkills = false;
  bool isNavFirstPurchaseUnit = false;
  bool isNavFirstDailyReward = false;
  bool isNavWorldBossReady = false;
  bool isNavWorldBossFLose = false;
  bool isNavWorldBossFWin = false;
  FIELDS(isNavFirstPlay, isNavFirstBattle, isNavFirstWaveEnd, isNavFirstUnlockSlotHero, isNavFirstSelectSlotHero, isNavFirstUnlockSlotTower,
         isNavFirstSelectSlotTower, isNavFirstUnlockSlotBuilding, isNavFirstSelectSlotBuilding, isNavFirstLevelUp, isNavFirstInfoPanel,
         isNavFirstBattleResult, isNavFirstQuest, isNavFirstLeaderboard, isNavFirstBanner, isNavFirstLeader, isNavFirstFlag,
         isNavFirstWaveSkills, isNavFirstPurchaseUnit, isNavFirstDailyReward, isNavWorldBossReady, isNavWorldBossFLose, isNavWorldBossFWin);
};

// --- Guild

// The units lent to the guild, and the items they wear.
struct FB_GuildChampion {
  std::vector<FB_PlayerUnitContainer> ChampionContainers;
  std::vector<FB_ItemContainer> ChampionInventoryList;
  FIELDS(ChampionContainers, ChampionInventoryList);
};

struct FB_GuildPlayerSave {
  std::string GuildId;  // Empty without a guild.
  DateTime GuildLastClaimed;
  FB_GuildChampion Champion;
  DateTime GuildOtherClaimed;
  FIELDS(GuildId, GuildLastClaimed, Champion, GuildOtherClaimed);
};

// --- Reports

// What the server has not been told yet, or has not answered.
struct FB_Report {
  std::string Function;
  std::string Text;
  DateTime Date;              // By which the server knows it.
  std::vector<int64_t> Sums;  // Sent after the text's first field.
  FIELDS(Function, Text, Date, Sums);
};

// --- Lines of the reward tables, which are documents of their own

struct FB_Item {
  std::string itemId;
  int itemAmount = 0;
  FIELDS(itemId, itemAmount);
};
