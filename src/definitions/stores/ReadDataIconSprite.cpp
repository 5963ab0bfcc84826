#include "definitions/stores/ReadDataIconSprite.h"

ReadDataIconSprite::ReadDataIconSprite() : DefinitionList(LoadUsable<DataIconSprite>(path)) {
  if (!defaultSprite) Log::Error("{}: no icon has the id \"DefaultSprite\"", path);
}

const DataIconSprite* ReadDataIconSprite::GetIcon(std::string_view id) const {
  const DataIconSprite* icon = Find(id);
  return icon ? icon : defaultSprite;
}
