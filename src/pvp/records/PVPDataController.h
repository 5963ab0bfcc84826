#pragma once

#include "cloud/Snapshot.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "pvp/records/FB_PVPData.h"
#include "pvp/records/PVPDataTeamComp.h"
#include "pvp/records/PVPHistoryData.h"

// The player's own record in the arena, and the rival of the next battle. It outlives the scenes, and is all that the menu hands to the
// battle.
class PVPDataController : public Component {
 public:
  static inline Ref<PVPDataController> instance;

  // The record has been read, perhaps with a new rating.
  Event<> Loaded;

  void OnCreate() override { instance = this; }

  // Reads it a moment after the player's document is there.
  void LoadRecord();
  // Reads it now. A player who has none gets one; a read that fails changes nothing.
  void TryGetData();
  // Null until it has been read, which asking sets off.
  const FB_PVPData* myPvPData();
  static const std::string& docName();

  // Does nothing without a record.
  void SetTeam(PVPStats role, std::string team);

  // Its id is empty until one has been chosen.
  const PVPRival& EnemyData() const { return enemy_; }
  void SetEnemyTeam(PVPRival rival) { enemy_ = std::move(rival); }
  std::optional<PVPDataTeamComp> GetEnemyComp() const { return PVPDataTeamComp::Parse(enemy_.record.DefendComp); }

 private:
  static cloud::DocumentRef Document();
  // Somebody else may have signed in since it was read.
  bool IsLoaded() const { return !mine_.id.empty() && mine_.id == docName(); }
  Routine LoadAfterAMoment();
  void OnLoadDataSuccess(FB_PVPData loaded);
  void OnLoadDataFail();
  void OnSaveUpdate() const;

  PVPRival mine_;
  PVPRival enemy_;
  RoutineHandle comingLoad_;
};
