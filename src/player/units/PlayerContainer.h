#pragma once

#include <map>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "player/saving/DocumentLink.h"
#include "player/saving/IFetchData.h"
#include "player/units/PlayerUnitContainer.h"

class DataUnitTier;
struct ItemContainer;

// The register of all that the player owns in the castle and the town. It is rebuilt from every loaded document and writes each change
// back into it. Look-ups give null when there is nothing; a pointer holds until its list changes, so don't keep one.
class PlayerContainer : public FetchDataBase {
 public:
  static inline Ref<PlayerContainer> Instance;

  std::vector<PlayerUnitContainer> heroContainers, leaderContainers, towerContainers, townArcherContainer;
  std::vector<PlayerBuildingContainer> bannerContainer, flagContainer, townBuildingContainer;
  std::vector<PlayerBuildingBuffAttribute> towerBuffContainer;
  std::vector<BuildingItemEquipContainer> summoningGemContainer, treasureContainer;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  // Null for the kinds that nobody can own.
  std::vector<PlayerUnitContainer>* LoadTypePlayerContainer(UnitType unitType);
  PlayerUnitContainer* LoadPlayerContainer(std::string_view id, UnitType unitType);
  // That form or else another of its family. Level and equipment are the same in all of them, so this also tells what a form on offer
  // would have.
  PlayerUnitContainer* FindSimilarPlayerContainer(std::string_view id, UnitType unitType);
  // Is the form owned from which this one is promoted?
  bool FindPreviousTier(const DataUnitTier& unit);
  // Is another form of the family owned, of this one's tier or above?
  bool FindSameOrHigherTier(const DataUnitTier& unit);

  // A unit whose family is already owned joins it, with its level and equipment. An id that is already owned stays as it is.
  void AddPlayerContainer(PlayerUnitContainer unit, UnitType unitType);
  // Leaves the document alone until the caller saves the kind. Town archers are never removed.
  void RemovePlayerContainer(std::string_view unitID, UnitType unitType);
  // Call after changing a record.
  void SavePlayerContainer(UnitType unitType);

  struct Wearer {
    PlayerUnitContainer* unit = nullptr;
    UnitType unitType = UnitType::Other;
  };
  Wearer FindUnitEquippedItem(const std::string& itemID);

  // Grants a reward: a unit at level `amount`, a banner, a flag, or `amount` levels for the town archers.
  void AddUnitPackItem(const std::string& itemID, int amount);
  void AddUnitByPackItem(std::span<const ItemContainer> units);

  // Null for the mine: the miner keeps his workers himself.
  std::vector<PlayerBuildingContainer>* LoadTypePlayerBuildingContainer(BuildingType buildingType);
  PlayerBuildingContainer* LoadBuildingPlayerContainer(std::string_view id, BuildingType buildingType);
  void AddBuildingPlayerContainer(PlayerBuildingContainer building, BuildingType buildingType);
  void SaveBuildingPlayerContainer(BuildingType buildingType);
  // An id without a record gets one among the town buildings, whatever its kind: that is how the town's first building comes to be owned.
  void SaveBuildingPlayerOnSlot(BuildingType buildingType, int slot, const std::string& id);

  const PlayerBuildingBuffAttribute* LoadTownBuildingBuff(std::string_view id) const;
  void SaveTownBuildingBuff(const std::string& id, std::map<std::string, int> levelProgression);

  std::vector<BuildingItemEquipContainer>& LoadTypeBuildingItemEquipContainer(BuildingItemType type);
  BuildingItemEquipContainer* LoadBuildingItemEquipContainer(std::string_view id, BuildingItemType type);
  void AddBuildingItemEquipContainer(BuildingItemEquipContainer item, BuildingItemType type);
  void SaveBuildingItemEquipContainer(BuildingItemType type);
  void SaveBuildingItemEquipContainerOnSlot(BuildingItemType type, int slot, std::string_view id);

 private:
  DocumentLink document_;
};
