#pragma once

#include "definitions/abilities/DataTypeBuff.h"
#include "definitions/buildings/DataPlayerPermanentBuff.h"
#include "engine/core/Component.h"

// One lasting buff of one owner. It is in force from Activate until UnExecute, however many battles lie between. The collector knows it
// by its address, so keep it where it does not move: in an optional, a map or a deque.
class ModulePermanentBuff : public Tracked, public IIdentity {
 public:
  // The same definition counts once for each `controller` object.
  ModulePermanentBuff(const Component& controller, const DataPlayerPermanentBuff& data, ModifyBy creator);
  ModulePermanentBuff(const ModulePermanentBuff&) = delete;
  ModulePermanentBuff& operator=(const ModulePermanentBuff&) = delete;

  // A buff that changes nothing stays out of force.
  void Activate();
  void UnExecute();
  // Puts it in force with another percent part, or another flat part; the other part stays.
  void SetAmount(float amount, bool isPercent);
  // For a buff that is raised level by level.
  void SetLevel(const DataBuildingPermanentBuff& steps, int level) {
    SetAmount(steps.addValue * static_cast<float>(level), steps.isPercent);
  }

  const std::string& uniqueID() const override { return dataInput_->unitID; }
  const std::string& nameObject() const override { return dataInput_->unitName; }
  const DataTypeBuff& PermanentBuff() const { return currentData_; }
  const ContainerValueOperate& BuffEfficiency() const { return currentData_.ValueOperate; }

 private:
  friend class PermanentStatsCollect;

  void Execute();
  void TellTargets(bool isInForce) const;

  const DataPlayerPermanentBuff* dataInput_;
  DataTypeBuff currentData_;
  // Its share is in the wallet's or the mana's boost now. The end of a battle wipes those, and what is gone must not be taken back.
  bool isBoosting_ = false;
};

// Whether a buff's record is marked as acting on the whole game.
constexpr bool IsSystemStat(ModifyStatsType stat) { return stat >= ModifyStatsType::EXP && stat <= ModifyStatsType::GameSpeed; }
