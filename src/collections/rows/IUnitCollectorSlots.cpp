/*
 * Adds or removes the difference between reached and open places, counted once up front because
 * both calls change it: 2 open and 4 reached adds two.
 */
#include "collections/rows/IUnitCollectorSlots.h"

#include "definitions/unlocks/DataUnitUnlock.h"

void IUnitCollectorSlots::UpdateSlot(int castleLevel, bool isInit) {
  const int reached = DataUnitUnlock::OpenAt(LevelUnlock(), castleLevel);
  const int open = SlotCount();
  for (int count = open; count < reached; ++count) AddCastleSlot(isInit);
  for (int count = open; count > reached; --count) RemoveCastleSlot();
}
