#pragma once

#include <memory>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/core/Component.h"

struct DamageData;
class StatsUnitController;

// Lightning that jumps from unit to unit on the side that it struck, as long as two are left. It may come back to one it has hit
// before, and each jump starts from the damage that the last one did.
class ChainLightning : public Component {
 public:
  // On an object of its own, which it destroys when it is spent or the battle is over.
  void Init(int count, std::shared_ptr<DamageData> damageData, const StatsUnitController& start);

 private:
  using Units = std::vector<Ref<StatsUnitController>>;

  Routine Chain();
  Units LivingTargets() const;
  StatsUnitController* PickTarget(const Units& units);
  void JumpTo(StatsUnitController& unit);
  void ChainEnd();

  int count_ = 0;
  std::shared_ptr<DamageData> damageData_;
  UnitTag tagDamage_ = UnitTag::None;
  // The chance to pass over the next unit in reach. It grows with each one that is passed.
  float dice_ = 0;
  // Where the picture of the last jump ended.
  Vec2 spark_;
};
