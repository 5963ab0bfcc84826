#include "collections/flags/Flag.h"

#include "battle/effects/NameLabel.h"
#include "battle/figures/SkeletonAssetController.h"
#include "battle/figures/UnitAnimationController.h"
#include "definitions/buildings/DataPlayerFlag.h"
#include "engine/figures/SkeletonAnimation.h"
#include "skills/buildings/FlagSkillController.h"

void Flag::Hang(const DataPurchasable& data, int drawOrder) {
  dataPlayerFlag = &dynamic_cast<const DataPlayerFlag&>(data);
  nameText->Init(data.unitName);
  figure->dataSkeletonAnimation = animation->dataSkeletonAnimation = dataPlayerFlag->GetDataSkeleton();
  figure->skeletonAnimation->sorting.order = drawOrder;
  figure->ChangeSkeletonAssetTo();
  figure->InitFlip(true);
  Init();
}

void Flag::Init() {
  animation->Init();
  skillControl->SetMyAbilities(dataPlayerFlag->abilities);
  skillControl->Init();
  skillControl->UsePassiveSkill();
}

void Flag::TakeDown() { skillControl->UnitOnDisable(); }

Flag& FlagTemplate(Object& parent) {
  auto& flag = parent.AddChild<Flag>("Flag");
  Object& body = flag.object();
  flag.skillControl = &body.Add<FlagSkillController>();
  flag.figure = &body.Add<SkeletonAssetController>();
  flag.animation = &body.Add<UnitAnimationController>();
  flag.figure->skeletonAnimation = flag.animation->skeletonAnimation = &body.AddChild<SkeletonAnimation>("Figure");
  flag.nameText = &body.AddChild("Name", {0.25f, 1.05f}).Add<NameLabel>();
  return flag;
}
