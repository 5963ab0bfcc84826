#pragma once

#include "definitions/items/ItemScriptable.h"
#include "engine/data/Fields.h"

// One item that a world boss drops. A rate is in percent: its hundreds are certain, and the rest is the chance of one more.
struct DropPool {
  struct Range {
    int least = 0;
    int most = 0;
  };

  const ItemScriptable* item = nullptr;
  float percentDropRate = 0;
  // Each round adds a little less of it than the one before.
  float addPercentDropPerRound = 0;
  // In whole items; the growth has no end without one.
  int amountLimit = 0;

  float DropRate(int bossRound) const;

  // The certain items on top of `start`; none at all without a rate.
  static int DropAmount(float rate, int start);
  // What a kill gives.
  static int RollAmount(float rate);

  // What the preview promises, and a draw from that for the developers.
  Range RangeItemDrops(float rate) const;
  int ItemDrops(float rate) const;

  FIELDS(item, percentDropRate, addPercentDropPerRound, amountLimit);
};
