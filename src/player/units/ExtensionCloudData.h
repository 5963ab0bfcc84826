#pragma once

#include <map>
#include <span>
#include <string>
#include <vector>

#include "definitions/items/DataTypeEquipment.h"
#include "player/document/FB_SaveData.h"
#include "player/units/ContainerTeamFormat.h"
#include "player/units/PlayerUnitContainer.h"

// Between the records that the game works with and those of the player's document. The stored names and shapes are fixed by the
// documents that are already out there; the game's own are free to change.
namespace ExtensionCloudData {

// Where a document keeps a kind; null for the kinds it has no list of.
std::vector<FB_PlayerUnitContainer>* LoadTypeFbPlayerContainer(FB_SaveData& document, UnitType unitType);
std::vector<FB_PromoteUnitSave>* SelectGroup(FB_SaveData& document, UnitType unitType);
std::vector<FB_PlayerBuildingContainer>* LoadTypeFbPlayerBuildingContainer(FB_SaveData& document, BuildingType buildingType);

std::vector<PlayerUnitContainer> LoadPlayerUnitContainers(std::span<const FB_PlayerUnitContainer> stored);
std::vector<FB_PlayerUnitContainer> ConvertToFbPlayerUnitContainers(std::span<const PlayerUnitContainer> units);

std::vector<PromoteUnitSave> LoadPromoteUnits(std::span<const FB_PromoteUnitSave> stored);
std::vector<FB_PromoteUnitSave> ConvertToFbPromoteUnits(std::span<const PromoteUnitSave> forms);

std::vector<PlayerBuildingContainer> LoadPlayerBuildingContainers(std::span<const FB_PlayerBuildingContainer> stored);
std::vector<FB_PlayerBuildingContainer> ConvertToFbPlayerBuildingContainers(std::span<const PlayerBuildingContainer> buildings);

// The levels are stored twice, as a map and as a list; only the map is read.
std::vector<PlayerBuildingBuffAttribute> LoadBuildingBuff(std::span<const FB_PlayerBuildingBuffAttribute> stored);
std::vector<FB_PlayerBuildingBuffAttribute> ConvertToFbBuildingBuff(std::span<const PlayerBuildingBuffAttribute> buffs);

std::vector<BuildingItemEquipContainer> ConvertFbToBuildingItemEquip(std::span<const FB_BuildingItemEquipContainer> stored);
// Leaves out those without an id.
std::vector<FB_BuildingItemEquipContainer> ConvertToFbBuildingItemEquip(std::span<const BuildingItemEquipContainer> items);

// The kind of an item is not stored: it follows from the id.
std::vector<ItemContainer> LoadItemInventory(std::span<const FB_ItemContainer> stored);
std::vector<FB_ItemContainer> ConvertToFbInventoryList(std::span<const ItemContainer> items);

std::vector<EquipmentContainer> LoadBlackMarketEquipment(std::span<const FB_EquipmentContainer> stored);
std::vector<FB_EquipmentContainer> ConvertToFbBlackMarketEquipment(std::span<const EquipmentContainer> offers);
// A stored price is final, whatever its flag says.
std::vector<DataTypeItem> LoadBlackMarketItem(std::span<const FB_DataTypeItem> stored);
std::vector<FB_DataTypeItem> ConvertToFbBlackMarketItem(std::span<const DataTypeItem> offers);

std::vector<ContainerTeamFormatGroup> LoadTeamFormatGroups(std::span<const FB_TeamFormat> stored);
// Stores groups and lines last to first, and leaves out groups without lines.
std::vector<FB_TeamFormat> ConvertToFbTeamFormatGroups(std::span<const ContainerTeamFormatGroup> groups);

// Rounds by the id of the boss, for wins and losses alike. Of a repeated id the first counts.
std::map<std::string, int> LoadWorldBossProgress(std::span<const FB_WorldBossProgress> stored);
std::vector<FB_WorldBossProgress> ConvertToFbWorldBossProgress(const std::map<std::string, int>& rounds);
// The wins are read from the fields that the first two bosses have in the document, and writing them also sets those.
std::map<std::string, int> LoadWorldBossProgress1(const FB_SaveData& document);
std::vector<FB_WorldBossProgress> ConvertToFbWorldBossProgress1(const std::map<std::string, int>& rounds, FB_SaveData& document);

// Marks a step of the tutorial. The world boss's guide has no mark.
void SaveNavePhase(FB_PlayerNavigator& navigator, PhaseNavigator phase, bool isCompleted);
bool IsNavePhaseSaved(const FB_PlayerNavigator& navigator, PhaseNavigator phase);

}  // namespace ExtensionCloudData
