/*
 * Turns the player's choice for automatic casting into a yes or no for this moment, by asking the
 * castle, the mana or the field.
 */
#include "skills/casting/ModuleBotExecuteII.h"

#include "app/helpers/Extension.h"
#include "skills/casting/ConditionTriggerController.h"

bool ModuleBotExecuteII::IsExecute() const {
  using namespace ConditionTriggerController;
  constexpr float kHalf = 50;
  constexpr float kNear = 5;

  if (unitTag_ == UnitTag::Enemy) return true;
  const UnitTag foe = Extension::GetOppositeTag(unitTag_);
  switch (autoSkill_) {
    case AutoSkill::HP:
      return IsCastlePlayerHPLess(kHalf);
    case AutoSkill::MP:
      return IsManaMore(kHalf);
    case AutoSkill::Elite:
      return FindSummoned(foe, UnitGenre::Elite);
    case AutoSkill::Boss:
      return FindSummoned(foe, UnitGenre::Boss) || FindSummoned(foe, UnitGenre::WorldBoss);
    case AutoSkill::Near:
      return FindSummonedNear(foe, kNear);
    // AutoSkill::Default, which a rule built without arguments has, ends here and sets no
    // condition.
    default:
      return true;
  }
}
