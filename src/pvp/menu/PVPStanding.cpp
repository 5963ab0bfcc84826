#include "pvp/menu/PVPStanding.h"

#include "app/Theme.h"
#include "engine/math/Numbers.h"
#include "pvp/records/PVPRank.h"

void PVPStanding::Show(int mmr) {
  const PVPRank::Rank rank = PVPRank::GetRank(mmr);
  const std::optional<PVPRank::Rank> next = PVPRank::NextRank(mmr);
  rankIcon->sprite = rank.rankSprite();
  nameRank->text = rank.Title();
  mmrText->text = next ? fmt::format("{} / {}", mmr, next->rankRange) : std::to_string(mmr);
  progress->fill = next ? InverseLerp(static_cast<float>(rank.rankRange), static_cast<float>(next->rankRange), static_cast<float>(mmr)) : 1;
}

PVPStanding& AddStanding(Object& parent, Box box) {
  Widget& group = AddGroup(parent, "Standing", box);
  auto& standing = group.object().Add<PVPStanding>();
  standing.rankIcon = &Theme::AddIcon(group, "ranks/Newbie", {box.w / 2, 90}, 196);
  standing.nameRank = &AddText(group, "", {0, 162, 0, 40}, Theme::kTitle.Sized(30));
  const Theme::Bar bar = Theme::AddBar(group, "Rating", BarTone::Gold, {8, 208, box.w - 16, 40});
  standing.progress = &bar.fill;
  standing.mmrText = &bar.text;
  return standing;
}
