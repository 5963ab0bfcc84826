#pragma once

#include <algorithm>
#include <vector>

#include "bosses/waveskills/objects/WaveSkillObjPool.h"
#include "engine/core/Component.h"

class DataBullet;
class DataTypeWaveSkill;
class UICardSkill;

// Where a wave skill runs: the component that its routines and effect objects belong to, and the wave whose strength it has.
struct WaveSkillHost {
  Component& Controller;
  int currentWave;
};

// One wave skill in one battle. Its host calls Register and StartSkill, then DeploySkill whenever it is ready, and Dismiss at the end.
// As it stands here it is passive: always ready, with a "P" on its card.
class ModuleWaveSkillBase : public Tracked {
 public:
  const DataTypeWaveSkill& myData;

  ModuleWaveSkillBase(const DataTypeWaveSkill& data, WaveSkillHost host) : myData(data), host_(host) {}
  ModuleWaveSkillBase(const ModuleWaveSkillBase&) = delete;

  virtual void Register() {}
  virtual void StartSkill() { CreateCard(); }
  virtual void DeploySkill() = 0;
  // Destroys its effect objects and stops its routines.
  virtual void Dismiss();

  void CreateCard();
  virtual void UpdateCard();

  float CooldownTimeLeft() const { return currentCooldown_; }
  bool IsReady() const { return currentCooldown_ <= 0; }
  // By the length of this frame.
  void CooldownDecrease();
  void RestartCooldown();
  void EndCooldown();

 protected:
  // False also in the second between the last blow and the settlement, when a new enemy would come too late to count.
  static bool IsBattleOn();
  // In place of the one before.
  void Run(Routine routine);
  bool IsCasting() const { return myRoutine_.IsRunning(); }
  void PulseCard();

  // An idle effect object, or else a new one. A module has only one kind.
  template <class T>
  T& CreateBullet(const DataBullet& look) {
    const auto idle = std::ranges::find_if(poolObjs_, [](const WaveSkillObjPool* pooled) { return !pooled->IsActive(); });
    if (idle != poolObjs_.end()) return static_cast<T&>(**idle);
    T& made = host_.Controller.object().AddChild<T>("Effect object", look);
    poolObjs_.emplace_back(&made);
    return made;
  }
  int BulletsAtWork() const;

  WaveSkillHost host_;
  Ref<UICardSkill> myCardUI_;

 private:
  float currentCooldown_ = 0;
  RoutineHandle myRoutine_;
  std::vector<Ref<WaveSkillObjPool>> poolObjs_;
};
