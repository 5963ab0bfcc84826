#pragma once

#include "engine/core/Component.h"
#include "pvp/battle/BySide.h"

class ISkillControl;

// Casts for the defender, and for the player who has switched to AUTO: it goes round a side's heroes, from the top of the castle down,
// and asks each to cast. The same rule for both, so that neither side's hands are quicker.
class PVPUnitsSkillController : public Component {
 public:
  static inline Ref<PVPUnitsSkillController> instance;

  void OnCreate() override { instance = this; }
  void OnStart() override;

  // Once, however often it is set up.
  void RegisterUnit(UnitTag side, ISkillControl& hero);

 private:
  Routine CastFor(UnitTag side);

  BySide<std::vector<Ref<ISkillControl>>> units_;
};
