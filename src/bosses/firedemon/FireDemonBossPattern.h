#pragma once

#include "bosses/unit/BossPattern.h"

class DataFireDemon;
class FireDemonVFX;

// The Fire Demon clubs whatever stands before him. When he is hurt badly enough he leaps back and rages, and every so often he leaps back
// and calls meteors; but between two leaps he strikes at least three times.
class FireDemonBossPattern : public BossPattern {
 public:
  FireDemonBossPattern(const DataFireDemon& demon, FireDemonVFX& effects);

  void CheckTriggerHp(float perCurrentHP) override;
  void CheckTriggerTime() override;
  void CheckSkillVFX(const std::string& skillId, bool active) override;
  void CheckDieVFX() override;

 private:
  void Begin() override;
  bool MayLeap() const;
  void LeapAndCast(const DataBossAbility* ability);

  const DataFireDemon& demon_;
  Ref<FireDemonVFX> fireDemonVFX;
};
