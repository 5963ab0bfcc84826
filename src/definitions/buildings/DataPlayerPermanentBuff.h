#pragma once

#include "definitions/buildings/DataPurchasable.h"
#include "definitions/types/ContainerValueOperate.h"

// A stat change that lasts from wave to wave.
class DataPlayerPermanentBuff : public DataPurchasable {
 public:
  PermanentAbility permanentAbility;

  FIELDS_AFTER(DataPurchasable, permanentAbility);
};

// One that is raised level by level: each level adds addValue to its percent part, or else to its flat part.
class DataBuildingPermanentBuff : public DataPlayerPermanentBuff {
 public:
  bool isPercent = true;
  float addValue = 0;

  // The part that the levels leave alone changes nothing, unless the file says otherwise.
  DataBuildingPermanentBuff() { permanentAbility.mult = 0; }

  FIELDS_AFTER(DataPlayerPermanentBuff, isPercent, addValue);
};
