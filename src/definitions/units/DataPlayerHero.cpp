#include "definitions/units/DataPlayerHero.h"

DatatypeUnit DataPlayerHero::GetData() const {
  DatatypeUnit record = MakeRecord(UnitGenre::Normal, UnitValue::A);
  // Only a lower tier counts as a parent, so a slip in the files cannot make this go round in circles.
  if (parentPromote && parentPromote->unitTier < unitTier) {
    const DatatypeUnit parent = parentPromote->GetData();
    record.unitCriChance *= parent.unitCriChance;
    record.unitCriDamage *= parent.unitCriDamage;
  }
  return record;
}
