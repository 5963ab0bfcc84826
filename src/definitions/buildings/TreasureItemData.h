#pragma once

#include "definitions/buildings/BuffOnBuildingBase.h"

ENUM(TreasureEffect, Buff, Mechanic);

// A treasure of the Treasure House. Its buffs hold while it is equipped; a mechanic is also a rule that the code knows by its id.
class TreasureItemData : public BuffOnBuildingBase {
 public:
  static constexpr auto kFolder = "_DataScriptable/Treasure";

  // What people say about it.
  std::string story;
  // The shelf of the shop on which it stands.
  int page = 0;
  TreasureEffect effect = TreasureEffect::Buff;
  ItemTier tier = ItemTier::D;
  UnitCost costPurchase;
  // For the first level; the second costs twice as much.
  UnitCost costUpgrade;
  int levelCap = 20;
  Sprite spriteIcon;

  FIELDS_AFTER(BuffOnBuildingBase, story, page, effect, tier, costPurchase, costUpgrade, levelCap, spriteIcon);
};
