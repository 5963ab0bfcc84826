#pragma once

#include "engine/data/Actions.h"
#include "town/buffs/PermanentBuffBase.h"

// Buffs that are set up on an object instead of in a definition. The collector refuses them, so activating one only builds its record;
// it acts when somebody calls Execute.
class ComponentPermanentBuff : public PermanentBuffBase {
 public:
  void Activate() override;
  void UnExecute() override;

  FIELDS(container);
  ACTIONS(Activate, Execute, UpdateBuff, UnExecute);

 protected:
  virtual DataTypeBuff CreateDataBuff() const = 0;
  DataTypeBuff Record(const ContainerValueOperate& value, bool isSystemBuff, BuffTargetGroup group = BuffTargetGroup::MyTeam,
                      UnitTag team = UnitTag::Player) const;
};

class GameSpeedPermanentBuff : public ComponentPermanentBuff {
 public:
  float percentBuff = 0;

  void Execute() override;
  void UnExecute() override;

  FIELDS(percentBuff);

 protected:
  DataTypeBuff CreateDataBuff() const override { return Record({percentBuff, percentBuff, ModifyStatsType::None}, true); }
};

class GoldPermanentBuff : public ComponentPermanentBuff {
 public:
  void Execute() override;
  void UnExecute() override;

 protected:
  DataTypeBuff CreateDataBuff() const override { return Record({container.flat, container.mult, ModifyStatsType::BonusGold}, true); }

 private:
  // Nothing until it has been activated.
  float PercentBuff() const { return currentData.UID.empty() ? 0 : container.mult; }
};

class GoldKillPermanentBuff : public ComponentPermanentBuff {
 public:
  float value = 0;

  FIELDS(value);

 protected:
  DataTypeBuff CreateDataBuff() const override { return Record({value, value, ModifyStatsType::None}, true); }
};

class HPCastlePermanentBuff : public ComponentPermanentBuff {
 public:
  BuffTargetGroup buffTargetGroup = BuffTargetGroup::Castle;
  UnitTag unitTargetTeam = UnitTag::Player;

  FIELDS_AFTER(ComponentPermanentBuff, buffTargetGroup, unitTargetTeam);

 protected:
  DataTypeBuff CreateDataBuff() const override { return Record(container, false, buffTargetGroup, unitTargetTeam); }
};

class MaxManaPermanentBuff : public ComponentPermanentBuff {
 public:
  void Execute() override;
  void UnExecute() override;
  void UpdateBuff() override;

 protected:
  DataTypeBuff CreateDataBuff() const override { return Record(container, true, BuffTargetGroup::Self, UnitTag::None); }
};

class NormalPermanentBuffSkill : public ComponentPermanentBuff {
 public:
  BuffTargetGroup buffTargetGroup = BuffTargetGroup::MyTeam;
  std::vector<Division> divisions{Division::All};
  UnitTag unitTargetTeam = UnitTag::Player;

  void Execute() override;
  void UnExecute() override;

  FIELDS_AFTER(ComponentPermanentBuff, buffTargetGroup, divisions, unitTargetTeam);

 protected:
  DataTypeBuff CreateDataBuff() const override;
};
