#include "community/guild/screens/GuildLogo.h"

#include <algorithm>

#include "definitions/community/GuildLogoData.h"

namespace {

GuildLogoData PartOf(const std::vector<GuildLogoData>& kind, const std::string& id) {
  const auto part = std::ranges::find(kind, id, &GuildLogoData::guildLogoId);
  return part != kind.end() ? *part : kind.empty() ? GuildLogoData() : kind.front();
}

}  // namespace

const GuildLogoParts& GuildLogo::Parts() {
  static const GuildLogoParts none;
  const auto* parts = Assets::Load<GuildLogoParts>(GuildLogoParts::path);
  return parts ? *parts : none;
}

void GuildLogo::DisplayGuildLogo(const FB_GuildLogo& logo) {
  const GuildLogoParts& parts = Parts();
  topper->sprite = PartOf(parts.topperData, logo.TopperId).logoSprite;
  flagType->sprite = PartOf(parts.flagTypeData, logo.FlagTypeId).logoSprite;
  flagType->color = PartOf(parts.flagColorData, logo.FlagColorId).logoColor;
  icon->sprite = PartOf(parts.iconData, logo.IconId).logoSprite;
}

GuildLogo& AddGuildLogo(Object& parent, Vec2 center, float height, const FB_GuildLogo& logo) {
  GuildLogo& banner = AddWidget<GuildLogo>(parent, "Logo", Box::Around(center, {height, height}));
  banner.interactive = false;
  for (Ref<Image>* layer : {&banner.flagType, &banner.icon, &banner.topper}) *layer = &AddImage(banner, {});
  banner.DisplayGuildLogo(logo);
  return banner;
}
