#include "definitions/items/DataTypeEquipment.h"

#include "definitions/stores/ReadDataIconSprite.h"

ItemContainer DataTypeEquipment::ToEntry() const {
  ItemContainer entry = ToItemContainer(1);
  entry.currentEnhance = currentEnhance;
  return entry;
}

Sprite DataTypeEquipment::Icon() const {
  const DataIconSprite* icon = ReadDataIconSprite::Instance().GetIconEquipment(equipmentType, itemName, seedStat);
  return icon ? icon->GetSprite() : Sprite();
}
