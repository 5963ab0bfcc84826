#pragma once

#include "community/guild/FB_Guild.h"
#include "engine/ui/Image.h"

class GuildLogoParts;

// A guild's banner: a tinted cloth, a sign on it and a topper above.
class GuildLogo : public Widget {
 public:
  Ref<Image> flagType, icon, topper;

  static const GuildLogoParts& Parts();
  // A part that this game does not know shows as the first of its kind.
  void DisplayGuildLogo(const FB_GuildLogo& logo);
};

GuildLogo& AddGuildLogo(Object& parent, Vec2 center, float height, const FB_GuildLogo& logo = {});
