#include "collections/details/LeaderDetailPanel.h"

#include "definitions/units/DataPlayerLeader.h"

DatatypeUnit LeaderDetailPanel::RecordOf(const DataUnitTier& unit) const { return dynamic_cast<const DataPlayerLeader&>(unit).GetData(); }
