#pragma once

#include <vector>

#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/math/Color.h"

// One part of a guild's logo: a picture, or the cloth's colour. Stored guilds name their parts by these ids, so they must stay.
struct GuildLogoData {
  std::string guildLogoId;
  Sprite logoSprite;
  Color logoColor;
  FIELDS(guildLogoId, logoSprite, logoColor);
};

// All that a founder can choose from.
class GuildLogoParts : public Asset {
 public:
  static constexpr auto path = "_DataScriptable/Community/Guild Logos";

  std::vector<GuildLogoData> topperData;
  std::vector<GuildLogoData> flagTypeData;
  std::vector<GuildLogoData> iconData;
  std::vector<GuildLogoData> flagColorData;
  FIELDS(topperData, flagTypeData, iconData, flagColorData);
};
