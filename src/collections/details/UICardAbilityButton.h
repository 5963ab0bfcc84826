#pragma once

#include "definitions/types/Stats2Chanel.h"
#include "engine/core/Component.h"

class ButtonDynamic;
class DataAbility;
class Image;
class Text;

// One ability on a unit's page: what it does in plain words, what a cast costs and how long the next one takes.
class UICardAbilityButton : public Component {
 public:
  Ref<ButtonDynamic> myBtn;
  Ref<Image> icon;
  Ref<Text> name, words;
  // Each lies on its own chip.
  Ref<Text> cost, cooldown;

  void Init(const DataAbility& ability, Stats2Chanel unitDamage, int level);
};

// A template, for a column to place.
UICardAbilityButton& AddAbilityCard(Object& parent);
