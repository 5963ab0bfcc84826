#include "definitions/units/DataPlayerLeader.h"

DataTypeSummonUnit DataPlayerLeader::GetData() const {
  DataTypeSummonUnit record{MakeRecord(unitGenre, unitValue), isUndead, procResist};
  record.unitStand = unitStand;
  record.unitAttackRange = unitAttackRange;
  record.unitMoveSpeed = unitMoveSpeed;
  record.unitDefend = unitDefend;
  return record;
}
