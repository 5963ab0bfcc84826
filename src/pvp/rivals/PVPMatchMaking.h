#pragma once

#include "cloud/Snapshot.h"
#include "engine/core/Component.h"
#include "pvp/records/FB_PVPData.h"

// Fetches the records from which rivals are picked, and keeps trying until it has some. It reads the lowest ratings only, so among very
// many players the best are never offered.
class PVPMatchMaking : public Component {
 public:
  static inline Ref<PVPMatchMaking> instance;
  static constexpr int kOpensAtCastleLevel = 100;
  static constexpr int LIMIT_ORDER = 100;
  static constexpr TimeSpan MIN_REFRESH_LIST = std::chrono::minutes(2);

  static bool IsArenaOpen();

  void OnCreate() override { instance = this; }
  void OnStart() override { AwaitArena(); }

  // Has rivals offered as soon as the arena is open.
  void AwaitArena();
  // Has the rivals offered anew; unless forced, from a page that is still fresh.
  void GetDefendersList(bool isForce);

 private:
  Routine LoadDataDefenders();
  Routine WaitList(bool isForce);
  void Fetch();
  void Remember(const cloud::Snapshot& stored);

  // In the order in which they were first seen.
  std::vector<PVPRival> cache_;
  DateTime lastTimeData_;
  RoutineHandle request_;
};
