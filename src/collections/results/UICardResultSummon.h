#pragma once

#include <string>
#include <string_view>

#include "battle/damage/ExtensionBattleResult.h"
#include "engine/core/Component.h"

class Widget;
struct Exhibit;

// One fighter or castle in the full result: whom it hit and who hit it, and of a summon how many there were and how long they lasted.
class UICardResultSummon : public Component {
 public:
  UnitType unitType = UnitType::Other;

  // Call one of the two, once.
  void Init(const MyDataGroup::Attacker& attacker, UnitTag side, const MyDataGroup& mine, const MyDataGroup& others);
  void InitCastleCard(UnitTag side, const MyDataGroup& others);

 private:
  void AddHead(const Exhibit& looks, std::string name);
  void SetSummonedTime(std::string_view id, UnitTag side);
  // `whole` is all that the hitting side has dealt.
  void AddPart(std::string head, const DamageSums& sums, int64_t whole);

  Widget& Card() const;

  // Where the last part ends.
  float bottom_ = 0;
};

// An empty card, for a column to place.
UICardResultSummon& AddFullResultCard(Object& column);
