#pragma once

#include "cloud/Documents.h"
#include "engine/core/Component.h"
#include "engine/core/Event.h"
#include "pvp/records/FB_PVPData.h"
#include "pvp/records/PVPDataTeamComp.h"

// The player's own record in the arena, and the next battle's rival and team. It outlives the scenes, and is all that the menu hands to the
// battle.
class PVPDataController : public Component {
 public:
  static inline Ref<PVPDataController> instance;

  // The record has been read, perhaps with a new rating.
  Event<> Loaded;

  void OnCreate() override { instance = this; }
  void OnStart() override;
  void OnQuit() override;

  // Reads it a moment after the player's document is there.
  void LoadRecord();
  // Reads it now. A player who has none gets one; a read that fails changes nothing.
  void TryGetData();
  // Null until it has been read, which asking sets off.
  const FB_PVPData* myPvPData();
  static const std::string& docName();

  // Its id is empty until one has been chosen.
  const PVPRival& EnemyData() const { return enemy_; }
  std::optional<PVPDataTeamComp> GetEnemyComp() const { return PVPDataTeamComp::Parse(enemy_.record.DefendComp); }
  const PVPDataTeamComp& AttackTeam() const { return attack_; }
  void SetBattle(PVPRival enemy, PVPDataTeamComp attack);

 private:
  static cloud::DocumentRef Document();
  // Somebody else may have signed in since it was read.
  bool IsLoaded() const { return !mine_.id.empty() && mine_.id == docName(); }
  Routine LoadAfterAMoment();
  void OnLoadDataSuccess(FB_PVPData loaded);
  void OnLoadDataFail();
  // None while the record has them already.
  std::optional<FB_PVPData> WithPresentTeams() const;
  static cloud::TransactionBody WriteTeams(const FB_PVPData& record);
  Routine KeepTeams();

  PVPRival mine_;
  PVPRival enemy_;
  PVPDataTeamComp attack_;
  RoutineHandle comingLoad_;
};
