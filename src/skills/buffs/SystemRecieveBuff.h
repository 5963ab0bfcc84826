#pragma once

#include <vector>

#include "definitions/abilities/DataTypeBuff.h"
#include "engine/core/Component.h"

// Holds the cast buffs that belong to no unit, such as more coins, more mana or a faster game.
class SystemRecieveBuff : public Component {
 public:
  static inline Ref<SystemRecieveBuff> Instance;

  // Takes the place of a held buff with the same id, unless that one is worth more.
  void AddSkillCastBuff(const DataTypeBuff& data);

  void OnCreate() override { Instance = this; }
  void OnStart() override;
  void OnLateUpdate() override;

 private:
  // The end of a battle sets the boosted values back by itself, so nothing is taken back.
  void Forget() { skillCastBuffs_.clear(); }

  std::vector<DataTypeBuff> skillCastBuffs_;
};
