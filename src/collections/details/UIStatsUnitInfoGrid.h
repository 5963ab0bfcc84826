#pragma once

#include <array>

#include "definitions/types/Stats2Chanel.h"
#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class DataUnit;
class Text;
struct DatatypeUnit;

// The numbers with which a player's unit of some level goes into battle.
struct UnitNumbers {
  Stats2Chanel damage, hp;
  float critRate = 0, critDamage = 0, defence = 0;

  static UnitNumbers Of(const DataUnit& unit, const DatatypeUnit& record, int level);
  // Rounded up.
  float Damage() const;
  float Health() const;
};

// The whole table of a unit's numbers, for those who want more than its page shows at first.
class UIStatsUnitInfoGrid : public Component {
 public:
  std::array<Ref<Text>, 8> lines;

  void GetInfoStats(const DatatypeUnit& record, const UnitNumbers& numbers);
};

UIStatsUnitInfoGrid& AddStatsGrid(Object& parent, Box box);
