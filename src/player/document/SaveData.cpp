#include "player/document/SaveData.h"

#include "engine/data/SaveFile.h"
#include "player/saving/SimulateCustomSave.h"

namespace {

using Texts = std::vector<std::string>;
using Counts = std::map<std::string, int>;

template <class T>
SaveFile& FileOf(const LocalKey<T>& key) {
  const bool inSlot = key.followsSlot && SaveData::IsSimulateCustomSave();
  return inSlot ? SaveFile::Open(EnumName(SimulateCustomSave::Instance->saveSlot)) : SaveFile::Default();
}

template <class T>
T Bounded(const LocalKey<T>& key, T value) {
  if constexpr (std::same_as<T, int>) return key.isLevel ? std::max(value, 1) : value;
  return value;
}

constexpr LocalKey<int> LevelKey(const char* key) { return {.key = key, .followsSlot = true, .isLevel = true}; }

}  // namespace

template <class T>
T LocalKey<T>::Get() const {
  return Bounded(*this, FileOf(*this).Get(key, fallback ? fallback() : T{}));
}

template <class T>
void LocalKey<T>::Set(T value) const {
  FileOf(*this).Set(key, Bounded(*this, std::move(value)));
}

template struct LocalKey<int>;
template struct LocalKey<int64_t>;
template struct LocalKey<float>;
template struct LocalKey<std::string>;
template struct LocalKey<Texts>;
template struct LocalKey<Counts>;
template struct LocalKey<DateTime>;
template struct LocalKey<FB_ConvertedTimeSpan>;
template struct LocalKey<FB_UserPlayTime>;
template struct LocalKey<std::vector<FB_PlayerUnitContainer>>;
template struct LocalKey<std::vector<FB_PlayerBuildingContainer>>;
template struct LocalKey<std::vector<FB_PlayerBuildingBuffAttribute>>;
template struct LocalKey<std::vector<FB_PromoteUnitSave>>;
template struct LocalKey<std::vector<FB_BuildingItemEquipContainer>>;
template struct LocalKey<std::vector<FB_ContainerHeroHomecoming>>;
template struct LocalKey<std::vector<FB_TeamFormat>>;
template struct LocalKey<std::vector<FB_CovenPlaceContainer>>;
template struct LocalKey<std::vector<FB_EquipmentContainer>>;
template struct LocalKey<std::vector<FB_DataTypeItem>>;
template struct LocalKey<std::vector<FB_ItemContainer>>;

namespace SaveData {

const LocalKey<Counts> WorldMapLandUpgrades{"WorldMapLandUpgrades"};
const LocalKey<Texts> UnlockTexts{"Hv_UnlockTexts"};
const LocalKey<Texts> NewItems{"NewItems"};
const LocalKey<Texts> WorldMapProgresses{.key = "WorldMapProgresses", .followsSlot = true};
const LocalKey<DateTime> LastDoubleCoin{"LastDoubleCoin"};

const LocalKey<int> Wave = LevelKey("Hv_wave");
const LocalKey<int> CastleLevel = LevelKey("Hv_castleLevel");
const LocalKey<int> ArcherLevel = LevelKey("Hv_archerLevel");
const LocalKey<int> Level = LevelKey("Hv_level");
const LocalKey<int64_t> Gold{.key = "Hv_gold", .followsSlot = true};
const LocalKey<int> Crystal{.key = "Hv_crystal", .followsSlot = true};
const LocalKey<float> Exp{.key = "Hv_exp", .followsSlot = true};
const LocalKey<int> SkillPoint{.key = "Hv_skillPoint", .followsSlot = true};
const LocalKey<Texts> UnlockUnits{.key = "UnlockUnits", .followsSlot = true};
const LocalKey<Counts> WorldBossProgress{.key = "WorldBossProgress", .followsSlot = true};
const LocalKey<int> BlackCrystal{"Hv_blackCrystal"};
const LocalKey<int> MinerTicket{"Hv_minerTicket"};
const LocalKey<int> AutoBattle{"Hv_autoBattle"};
const LocalKey<int> WorkerLevel{"Hv_workerLevel"};
const LocalKey<std::string> NextTime{"NextTime"};
const LocalKey<std::string> PlayerName{"PlayerName", [] { return std::string("Unknown Player"); }};
const LocalKey<std::string> PlayerQuote{"PlayerQuote", [] { return std::string("Hello Everyone !!!"); }};
const LocalKey<std::string> ArrowLabEquip{"ArrowLabEquip"};
const LocalKey<Texts> ArrowLabUnlock{"ArrowLabUnlock"};
const LocalKey<DateTime> TimeCollectResourceLand{"TimeCollectResourceLand", DateTime::UtcNow};
const LocalKey<DateTime> NextTimeAds{"Hv_NextTimeAds", DateTime::UtcNow};
const LocalKey<FB_ConvertedTimeSpan> AutoBattleTime{"Hv_autoBattleTime"};
const LocalKey<FB_ConvertedTimeSpan> BattleSpeedTime{"Hv_battleSpeedTime"};
const LocalKey<FB_UserPlayTime> UserPlayTime{"UserPlayTime", [] { return FB_UserPlayTime{DateTime::UtcNow(), DateTime::UtcNow()}; }};

const LocalList<FB_PlayerUnitContainer> HeroContainers{.key = "HeroContainers", .followsSlot = true};
const LocalList<FB_PlayerUnitContainer> LeaderContainers{.key = "LeaderContainers", .followsSlot = true};
const LocalList<FB_PlayerUnitContainer> TowerContainers{.key = "TowerContainers", .followsSlot = true};
const LocalList<FB_PlayerUnitContainer> TownArcherContainers{.key = "TownArcherContainers", .followsSlot = true};
const LocalList<FB_PlayerBuildingContainer> BannerContainers{.key = "BannerContainers", .followsSlot = true};
const LocalList<FB_PlayerBuildingContainer> FlagContainers{.key = "FlagContainers", .followsSlot = true};
const LocalList<FB_PlayerBuildingContainer> MineContainers{.key = "MineContainers", .followsSlot = true};
const LocalList<FB_PlayerBuildingContainer> TownBuildingContainers{.key = "TownBuildingContainers", .followsSlot = true};
const LocalList<FB_PlayerBuildingBuffAttribute> BuildingBuffContainers{.key = "BuildingBuffContainers", .followsSlot = true};
const LocalList<FB_PromoteUnitSave> PromoteHeroes{.key = "PromoteHeroes", .followsSlot = true};
const LocalList<FB_PromoteUnitSave> PromoteLeaders{.key = "PromoteLeaders", .followsSlot = true};
const LocalList<FB_PromoteUnitSave> PromoteTowers{.key = "PromoteTowers", .followsSlot = true};
const LocalList<FB_BuildingItemEquipContainer> SummoningGemContainers{"SummoningGemContainers"};
const LocalList<FB_BuildingItemEquipContainer> TreasureContainers{"TreasureContainers"};
const LocalList<FB_ContainerHeroHomecoming> HeroHomecomingContainers{"HeroHomecomingContainers"};
const LocalList<FB_TeamFormat> TeamFormatContainers{"TeamFormatContainers"};
const LocalList<FB_CovenPlaceContainer> CovenPlaceContainers{"CovenPlaceContainers"};
const LocalList<FB_EquipmentContainer> EquipmentContainers{"BM_Equipment"};
const LocalList<FB_DataTypeItem> ItemList{"BM_Item"};
const LocalList<FB_ItemContainer> ItemsInventory{"InventoryList"};
const LocalList<FB_ItemContainer> MinerResourceContainers{"MinerResourceContainers"};

bool IsSimulateCustomSave() {
  const SimulateCustomSave* tool = SimulateCustomSave::Instance;
  return tool && tool->isActivate && tool->saveSlot != SaveSlot::Default;
}

}  // namespace SaveData
