#pragma once

#include <deque>
#include <vector>

#include "engine/data/Actions.h"
#include "town/buffs/ModulePermanentBuff.h"

// Keeps the buffs of the player's guild in force at the guild's levels, and lets its master raise them.
class GuildPower : public Component {
 public:
  static inline Ref<GuildPower> Instance;

  // In the order in which they are shown.
  static std::vector<DataBuildingPermanentBuff*> Buffs();

  // Call whenever the guild has changed. Without a guild no buff is in force.
  void EquipGuildPower();
  void LevelUp(const DataBuildingPermanentBuff& buff);
  // For developers: one of the buffs below the cap, by chance. It never spends the guild's last point. Tells whether one was asked for.
  bool RandomLevelUp();
  ACTIONS(RandomLevelUp);

  void OnCreate() override;

 private:
  struct Power {
    Power(const Component& owner, const DataBuildingPermanentBuff& data) : definition(data), buff(owner, data, ModifyBy::Guild) {}

    const DataBuildingPermanentBuff& definition;
    ModulePermanentBuff buff;
    int level = 0;
  };

  std::deque<Power> powers_;
};
