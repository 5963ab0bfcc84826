#pragma once

#include <vector>

#include "definitions/types/Enums.h"
#include "engine/ui/Widget.h"

class ButtonDynamic;
class DataSummonedUnit;
class Text;

// The six elements on an enemy's page. Its weakness shines, and a tap on another offers to make it that.
class WeaknessUI : public Component {
 public:
  struct UIButtonAssignWeakness {
    Elements element;
    Ref<ButtonDynamic> button;
    Ref<Widget> tick;
  };

  std::vector<UIButtonAssignWeakness> assignBTNs;
  Ref<Text> currentWeaknessText;

  // Hides itself for a boss.
  void Init(const DataSummonedUnit& enemy);
  void Assign(const UIButtonAssignWeakness& choice);

 private:
  const DataSummonedUnit* currentUnit_ = nullptr;
};

WeaknessUI& AddWeaknessUI(Object& parent, Box box);
