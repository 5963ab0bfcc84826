#pragma once

#include "engine/core/Component.h"
#include "skills/buildings/BuildingSummonSkill.h"

class BuildingSkillController;
class SpawnGemData;

// The Gem Store's summoner. In a battle it casts the abilities of the equipped gems, whenever there is an enemy for their units to meet.
class ParentStatsBase : public Component, public IGemSummoner {
 public:
  Ref<BuildingSkillController> buildingSkillController;

  void AddGem(const SpawnGemData& gem, int level);
  void RemoveGem(const SpawnGemData& gem);

  void OnCreate() override;
  void OnUpdate() override;

 private:
  // Every skill is ready again, and has summoned nobody.
  void Init();

  std::vector<const DataAbility*> abilities_;
};

ParentStatsBase& AddGemSummoner(Object& store);
