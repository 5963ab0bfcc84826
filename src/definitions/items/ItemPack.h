#pragma once

#include <string>

#include "definitions/items/ItemContainer.h"
#include "engine/data/Fields.h"

// One line of a reward: `ItemPack{ItemShortcut::Crystal, "", 5}`. A Custom line names a unit, banner or flag instead of an item.
// ExtensionItem grants them.
struct ItemPack {
  ItemShortcut itemShortcut = ItemShortcut::None;
  std::string idItemCustom{};
  // A count; for a unit its level; for CoinWave the wave whose coins are meant, or below 0 the player's own.
  int amount = 0;

  std::string IdItem() const;
  bool IsUnit() const { return itemShortcut == ItemShortcut::Custom; }
  // The id and the real amount, also of a unit line.
  ItemContainer GetItem() const;

  // The wave that rewards grow with.
  static int SavedWave();

  bool operator==(const ItemPack&) const = default;

  FIELDS(itemShortcut, idItemCustom, amount);
};
