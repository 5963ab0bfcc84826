#pragma once

#include <string_view>
#include <vector>

#include "collections/rows/IUnitCollectorSlots.h"
#include "player/saving/IFetchData.h"
#include "town/buildings/TownLayout.h"

class BuildingData;
class UINotificationPoint;
class UISlotbuttonUnitBase;

// The town's ten places. The castle level opens them, the player puts a building on each, and every loaded document builds the town anew.
class BuildingCollectControl : public FetchDataBase, public IUnitCollectorSlots {
 public:
  static inline Ref<BuildingCollectControl> Instance;

  TownLayout layout;
  // All that the player can place, those that open early first.
  std::vector<Ref<BuildingData>> prefabBuildingList;
  // What a new player finds on the first place.
  Ref<BuildingData> instanceDefaultFirst;
  // The market, which always stands on a place of its own.
  Ref<BuildingData> specialBuilding;
  // One for every place, open or not.
  std::vector<Ref<UISlotbuttonUnitBase>> castleSlotButtons;
  // All that is seen of the town besides its buildings.
  Ref<Object> grounds;
  // Of the grounds, the props and the mine.
  Ref<Object> scenery;
  // How many open places are empty.
  Ref<UINotificationPoint> notificationPoint;

  void OnCreate() override;
  void OnClodDataLoaded() override;

  std::span<const int> LevelUnlock() const override;
  int SlotCount() const override { return currentCastleSlot_; }
  void AddCastleSlot(bool isInit) override;
  void RemoveCastleSlot() override;

  // Null for an id that no building has.
  BuildingData* Find(std::string_view id) const;
  // Null for an empty place.
  BuildingData* BuildingOn(int slot) const { return buildingOnMapList_.at(slot); }
  bool IsFindGlobalPower() const;

  // The player's choice; a building that stands elsewhere moves. Refused for a locked building, and for a place that is closed or taken.
  bool AddBuildingToSlot(BuildingData& building, int slot);
  // For BuildingData::UnEquipBuilding.
  void SaveUnEquip(const BuildingData& building);
  // The buildings are being taken down because another document has come.
  bool IsReloading() const { return isReloading_; }

  // Announces the buildings that the player's levels have reached, each once.
  void UnlockBuilding();
  void OnPreparePhase();
  void OnGamePlayingPhase();
  void WorldMapOpening(bool isOpening);

  // Glides to the town, unless that is in view already.
  static void TurnToTown();

 private:
  void LoadOnSlots();
  void SetBuildingOnGame(BuildingData& building, int slot);
  void EffectBuildingVFX(int slot) const;
  void CheckSlotBlank();
  std::vector<BuildingData*> Standing() const;

  std::vector<Ref<BuildingData>> buildingOnMapList_;
  int currentCastleSlot_ = 0;
  bool isReloading_ = false;
};
