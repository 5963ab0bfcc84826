#include "definitions/icons/IconChoice.h"

#include "definitions/stores/ReadDataIconSprite.h"

Sprite IconChoice::IconFor(std::string_view ownID) const {
  if (spriteSkill) return spriteSkill;
  const DataIconSprite* icon = ReadDataIconSprite::Instance().GetIcon(isOverrideIDIcon ? idIconOverride : ownID);
  return icon ? icon->GetSprite() : Sprite();
}
