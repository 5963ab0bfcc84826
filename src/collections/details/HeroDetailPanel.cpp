#include "collections/details/HeroDetailPanel.h"

#include "definitions/units/DataPlayerHero.h"

DatatypeUnit HeroDetailPanel::RecordOf(const DataUnitTier& unit) const { return dynamic_cast<const DataPlayerHero&>(unit).GetData(); }
