#pragma once

#include <array>

#include "battle/stats/StatsUnitController.h"

class CastleUnit;

// A castle's numbers, and its wall: attackers don't run to one spot but meet the wall at their own height.
class StatsCastleController : public StatsUnitController {
 public:
  static constexpr float CASTLE_DEFEND_BASE = 30;

  Ref<CastleUnit> castleUnit;
  // In the world: the middle of the wall, its lower end and its upper end, as walkers and as flyers meet it.
  std::array<Vec2, 3> groundHit;
  std::array<Vec2, 3> skyHit;

  void OnStart() override;
  void OnPlayingPhase() override;
  void OnSkillBuffChange() override;

  void Init() override;
  // The height 0 stands for "anywhere" and gives the middle.
  Vec2 GetTransformPos(float y, UnitStand unitStand) const override;
  int FinalDamageIncome(const DamageData& damageData);

 protected:
  virtual float BaseDefense() const { return CASTLE_DEFEND_BASE; }
  virtual Stats2Chanel BaseHealth() const;
};
