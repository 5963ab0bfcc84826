#pragma once

#include <optional>
#include <vector>

#include "definitions/items/ItemContainer.h"
#include "player/saving/DocumentLink.h"
#include "player/units/PlayerUnitContainer.h"

class DataUnitTier;

// The heroes that a guild's master lends, at their level and with their equipment, and those of them that stand on this player's castle.
// The lent ones are always read from the guild's record. The placed ones are copies: they stay as they are until the next run.
class GuildChampion : public Component {
 public:
  static inline Ref<GuildChampion> Instance;

  // Each with the castle's place that it stands on.
  std::vector<PlayerUnitContainer> championContainersPlayerSave;

  // The guild's champions that this game knows, by their slots.
  static std::vector<PlayerUnitContainer> Champions();
  // Whether a form of this hero is lent.
  static bool CheckIsChampion(const DataUnitTier& hero);
  static std::vector<ItemContainer> GearOf(const PlayerUnitContainer& champion);
  static const PlayerUnitContainer* FindContainer(const std::vector<PlayerUnitContainer>& list, int slot);

  // For the master. A hero leaves the master's castle once the guild has it and no battle is on, and does not come back by itself.
  static void SetChampion(const DataUnitTier& hero, int slot);
  static void RemoveChampion(int slot);

  // Some stood on the castle when it was stored, and the guild has not yet said whether it still lends them.
  static bool AreAwaited();
  // Call whenever the guild has changed: finds out whom the player has placed. Like the two below, it leaves the castle to its row.
  void LoadChampion();
  // In place of another one of the same family.
  void AddDeployChampion(PlayerUnitContainer record);
  void RemoveDeployChampion(int slot);
  // Call for a newly loaded document: nobody from the one before stands on its castle.
  void Forget();

  void OnCreate() override { Instance = this; }

 private:
  void StorePlaced();

  DocumentLink document_;
  bool isLoadChampion_ = false;
};
