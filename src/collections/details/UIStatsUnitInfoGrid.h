#pragma once

#include <array>

#include "engine/core/Component.h"
#include "engine/ui/Box.h"

class Text;
struct DatatypeUnit;
struct UnitNumbers;

// The whole table of a unit's numbers, for those who want more than its page shows at first.
class UIStatsUnitInfoGrid : public Component {
 public:
  std::array<Ref<Text>, 8> lines;

  void GetInfoStats(const DatatypeUnit& record, const UnitNumbers& numbers);
};

UIStatsUnitInfoGrid& AddStatsGrid(Object& parent, Box box);
