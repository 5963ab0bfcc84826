#pragma once

#include "definitions/items/DataTypeEquipment.h"

// The ways out of the bag. Each takes first and pays for what it got; what is gone or worn is refused with a notice.
namespace EquipmentDisintegrate {

// Into shards of its tier.
bool Disintegrate(const DataTypeEquipment& equipment);
bool ItemSell(const DataTypeEquipment& equipment);
// At most as many as are owned.
bool ItemSell(const DataTypeItem& item, int amount);

}  // namespace EquipmentDisintegrate
