#pragma once

#include <functional>

#include "engine/core/Component.h"

class ButtonDynamic;
class DataWorldBoss;
class Image;
class SkeletonGraphic;
class Text;

// A world boss in the list: its figure in its cave, its name and the power of its next round.
class UIWorldBossCard : public Component {
 public:
  // None on the card that promises more.
  const DataWorldBoss* bossUnit = nullptr;
  Ref<ButtonDynamic> myButton;
  Ref<Text> nameBoss, power;
  Ref<SkeletonGraphic> skeletonGraphic;
  Ref<Object> lockGameObj;

  // A tap on a locked card tells why it is locked instead.
  void Init(const DataWorldBoss* boss, std::function<void()> action);
  void SetChosen(bool isChosen);
};

UIWorldBossCard& AddWorldBossCard(Object& list);

// Idling, and turned towards the castle.
void ShowBossFigure(SkeletonGraphic& graphic, const DataWorldBoss& boss);
