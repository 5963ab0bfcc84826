#pragma once

#include <string>
#include <vector>

#include "battle/phases/BattleControllerBase.h"

class Button;
class Widget;

// One of the player's attackers in the short result: its damage and its share of all. A tap unfolds what each of its skills has dealt.
class UICardResultName : public Component {
 public:
  Ref<Button> card;
  Ref<Widget> skillRows;
  // The same rows as cells. They go to the log of results, where that is switched on, whenever the card unfolds.
  std::vector<std::vector<std::string>> logInLines;

  void ButtonClick();
};

// For a column to place.
UICardResultName& AddResultCard(Object& column, const MyDataGroup::Attacker& attacker, const MyDataGroup& side);
