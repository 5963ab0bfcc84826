#include "definitions/stores/ReadDataIconSprite.h"

ReadDataIconSprite::ReadDataIconSprite() : DefinitionList(LoadUsable<DataIconSprite>(path)) {
  if (!defaultSprite) Log::Error("{}: no icon has the id \"DefaultSprite\"", path);
}

const DataIconSprite* ReadDataIconSprite::GetIcon(std::string_view id) const {
  if (const DataIconSprite* icon = Find(id)) return icon;
  const Sprite picture(fmt::format("abilities/{}", id));
  if (!picture.Exists()) return defaultSprite;
  DataIconSprite& icon = drawnIcons_[std::string(id)];
  icon.idPare = id;
  icon.sprite = picture;
  return &icon;
}
