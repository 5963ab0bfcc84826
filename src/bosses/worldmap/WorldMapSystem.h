#pragma once

#include <map>
#include <string>

#include "definitions/waves/WavePlayListData.h"
#include "player/saving/IFetchData.h"

class ButtonDynamic;
class WorldMapLandData;

// The way to the world map and back, and from there into the battle for a land. The map is a scene that lies over the main one.
class WorldMapSystem : public FetchDataBase {
 public:
  static inline Ref<WorldMapSystem> Instance;

  // The saved wave from which the map is offered, and only to testers.
  static constexpr int wave = 30;

  Ref<ButtonDynamic> btn;

  void OnCreate() override;
  void OnStart() override;
  void OnClodDataLoaded() override { ShowButton(); }

  static bool IsOffered();
  // On that land and its details, or else on the whole map. Does nothing during a battle.
  void LoadAdditiveSceneWorldMap(const WorldMapLandData* land = nullptr);
  void CloseWorldMap();
  // Closes the map first, if it is open.
  void StartLandBattle(const WorldMapLandData& land);

  // Of the running land battle, or of the last one.
  const WorldMapLandData* GetLand() const { return worldMapLandData_; }
  // Made once, so that a second try meets the same enemies.
  const WavePlayListDataType& GetMonster(const WorldMapLandData& land);

 private:
  void ShowButton();
  Routine Open(const WorldMapLandData* land);
  Routine Close();
  Routine March(const WorldMapLandData& land);

  const WorldMapLandData* worldMapLandData_ = nullptr;
  std::map<std::string, WavePlayListDataType> monstersOnWave_;
  RoutineHandle opening_, closing_, march_;
};
