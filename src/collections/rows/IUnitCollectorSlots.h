#pragma once

#include <span>

// A row of places that open one by one as the castle grows.
class IUnitCollectorSlots {
 public:
  virtual ~IUnitCollectorSlots() = default;

  // For each place the castle level that opens it, ascending.
  virtual std::span<const int> LevelUnlock() const = 0;
  // How many places the castle level has opened so far.
  virtual int SlotCount() const = 0;
  // Opens the next one. With `isInit` a document is being loaded, and nothing is announced.
  virtual void AddCastleSlot(bool isInit) = 0;
  // Closes the last one again: a loaded document may be older than what is on the screen.
  virtual void RemoveCastleSlot() = 0;

  // Leaves exactly the places open that this level has reached.
  virtual void UpdateSlot(int castleLevel, bool isInit);
};
