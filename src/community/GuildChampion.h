#pragma once

#include <vector>

#include "engine/core/Component.h"
#include "player/units/PlayerUnitContainer.h"

// The heroes that the player has borrowed from the guild, each with the place it stands on. There are no guilds yet, so no scene has one
// and the list is not stored.
class GuildChampion : public Component {
 public:
  static inline Ref<GuildChampion> Instance;

  std::vector<PlayerUnitContainer> championContainersPlayerSave;

  void OnCreate() override { Instance = this; }

  void AddDeployChampion(PlayerUnitContainer record) { championContainersPlayerSave.push_back(std::move(record)); }
  void RemoveDeployChampion(int slot) {
    std::erase_if(championContainersPlayerSave, [slot](const PlayerUnitContainer& record) { return record.slot == slot; });
  }
};
