#include "definitions/items/ItemContainer.h"

#include "definitions/stores/ReadDataIconSprite.h"

IconItem ItemContainer::ItemContainerToIcon() const {
  const DataIconSprite* icon = ReadDataIconSprite::Instance().GetIconItem(itemID);
  return {itemID, icon ? icon->GetSprite() : Sprite(), amount};
}
