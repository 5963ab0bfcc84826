#pragma once

#include "collections/ornaments/UIOrnamentSlot.h"

class DataPlayerFlag;
class FlagSkillController;
class NameLabel;
class SkeletonAssetController;
class UnitAnimationController;

// The flag on the castle's highest roof. It casts nothing by itself but its passive abilities, once when a battle starts.
class Flag : public Component, public Ornament {
 public:
  const DataPlayerFlag* dataPlayerFlag = nullptr;
  Ref<FlagSkillController> skillControl;
  Ref<SkeletonAssetController> figure;
  Ref<UnitAnimationController> animation;
  Ref<NameLabel> nameText;

  void Hang(const DataPurchasable& data, int drawOrder) override;
  void TakeDown() override;
  // Builds its skills anew.
  void Init();
};

// Its pole stands on its object.
Flag& FlagTemplate(Object& parent);
