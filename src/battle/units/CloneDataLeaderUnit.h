#pragma once

#include <optional>

#include "battle/units/CloneBase.h"

class DataPlayerLeader;

// A leader walks out from its post in every battle, and is put back there afterwards, dead or alive.
class CloneDataLeaderUnit : public CloneDamagedAble {
 public:
  const DataPlayerLeader* dataPlayerLeader = nullptr;
  ::UnitTag side = ::UnitTag::Player;
  // True until it dies.
  bool isReset = false;

  void OnPlayingPhase() override;

  UnitType GetUnitType() const override { return UnitType::Leader; }
  void Init(float level) override;
  void UnitOnDisable() override;
  void TransferRef() override;
  void RegisterDataCollect(::UnitTag unitTag) override;

 private:
  void ReturnToPost();

  // Where it stood when it was first set up.
  std::optional<Vec2> originPos_;
};
