#pragma once

#include <string>
#include <vector>

#include "skills/buildings/ModuleSkillBuildingBase.h"

struct DataTypeSummonUnit;

// What the level of a summoning gem adds to its skill.
struct UpgradeGem {
  std::string id;     // The skill's.
  int waveMod = 0;    // Its units are as strong as the enemies so many waves on.
  int amountMod = 0;  // More units with each cast.
};

// The side of a summoning building that its skills see. They look for it on the object of their controller.
class IGemSummoner {
 public:
  std::vector<UpgradeGem> upgradeEffectiveList;

  virtual ~IGemSummoner() = default;
};

// Sends units onto the road for free, until the battle's cap is reached. A building has no strength to share, so they grow with the wave.
class BuildingSummonSkill : public ModuleSkillBuildingBase {
 public:
  using ModuleSkillBuildingBase::ModuleSkillBuildingBase;

  // What one of its units is like when it is called at the strength of that wave.
  static DataTypeSummonUnit StatsAt(const DataTypeSkill& skill, int wave);

  bool CostCheck() override { return true; }

 private:
  void SkillUsed() override { SetCooldownTimeLeft(CooldownTime()); }
  void SkillExecute() override;
  // One that adds nothing when the building has no gem for this skill.
  UpgradeGem MyGem() const;
  // False when nobody came: the pool may have no body left.
  bool CreateSummoned(int wave) const;

  int summonCount_ = 0;
};
