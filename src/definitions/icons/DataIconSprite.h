#pragma once

#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "definitions/types/Identity.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"

// The icon of whatever has the id `idPare`.
class DataIconSprite : public Asset, public IIdentity, public IDataDisable {
 public:
  bool isDisable = false;
  std::string idPare;
  std::string namePare;
  Sprite sprite;

  const std::string& uniqueID() const override { return idPare; }
  const std::string& nameObject() const override { return namePare; }
  bool IsDisableData() const override { return isDisable; }
  // The default icon's picture when it has none of its own.
  Sprite GetSprite() const;

  FIELDS(isDisable, idPare, namePare, sprite);
};

// The icons of items. Whatever it doesn't find gets `defaultItem`.
class DataIconItemScriptable : public Asset {
 public:
  DataIconSprite defaultItem;
  std::vector<DataIconSprite> iconItems;
  std::vector<DataIconSprite> iconEquipmentWeapons;
  std::vector<DataIconSprite> iconEquipmentAccessories;
  std::vector<DataIconSprite> slotItems;  // The frames of the tiers, D first.

  // Of several with that id, the last.
  const DataIconSprite& GetIconItem(std::string_view id) const;
  // Of several with that name, always the same one for the same seed.
  const DataIconSprite& GetIconEquipment(EquipmentType equipmentType, std::string_view nameEquip, int seed) const;
  const DataIconSprite& GetSlotTierItem(ItemTier itemTier) const;

  FIELDS(defaultItem, iconItems, iconEquipmentWeapons, iconEquipmentAccessories, slotItems);
};
