#include "collections/details/TowerDetailPanel.h"

#include "definitions/units/DataPlayerTower.h"

DatatypeUnit TowerDetailPanel::RecordOf(const DataUnitTier& unit) const { return dynamic_cast<const DataPlayerTower&>(unit).GetData(); }
