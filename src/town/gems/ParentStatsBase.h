#pragma once

#include "engine/core/Component.h"
#include "skills/buildings/BuildingSummonSkill.h"

class BuildingSkillController;
class SkeletonAnimation;
class SpawnGemData;

// The Gem Store's summoner. In a battle it casts the abilities of the equipped gems, whenever there is an enemy for their units to meet.
class ParentStatsBase : public Component, public IGemSummoner {
 public:
  Ref<BuildingSkillController> buildingSkillController;
  // To be seen while there is a gem.
  Ref<SkeletonAnimation> skeletonAnimation;

  void AddGem(const SpawnGemData& gem, int level);
  void RemoveGem(const SpawnGemData& gem);

  void OnCreate() override;
  void OnUpdate() override;

 private:
  // Every skill is ready again, and has summoned nobody.
  void Init();

  std::vector<const DataAbility*> abilities_;
};

// Works in the store, and stands beside its house.
ParentStatsBase& AddGemSummoner(Object& store, Object& house);
