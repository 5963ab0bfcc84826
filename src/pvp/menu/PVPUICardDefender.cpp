#include "pvp/menu/PVPUICardDefender.h"

#include "app/Theme.h"
#include "pvp/menu/TeamFaces.h"
#include "pvp/records/PVPRank.h"

void PVPUICardDefender::Init(const PVPRival& rival, std::function<void()> attack) {
  const PVPRank::Rank rank = PVPRank::GetRank(rival.record.MMR);
  frame->sprite = "pvp/card-" + std::string(rank.rank);
  rankIcon->sprite = rank.rankSprite();
  rankText->text = rank.Title();
  playerName->text = rival.record.PlayerName;
  mmrText->text = std::to_string(rival.record.MMR);
  battleBtn->SetBTNAction(std::move(attack));

  const std::optional<PVPDataTeamComp> defence = PVPDataTeamComp::Parse(rival.record.DefendComp);
  const PVPDataTeamComp::Heroes heroes = defence ? defence->KnownHeroes() : PVPDataTeamComp::Heroes();
  // Three rows of four, or of five.
  ShowTeamFaces(*team, heroes, heroes.size() <= 12 ? 62 : 49);
  teamNote->text = !defence ? "Whoever happens to be at home" : heroes.empty() ? "Nobody on the walls" : "";
  object().SetActive(true);
}

void PVPUICardDefender::SetBlind(std::optional<bool> result) {
  blinding->SetActive(result.has_value());
  battleBtn->Visible(!result);
  if (!result) return;
  blindText->text = *result ? "Victory" : "Defeat";
  blindRibbon->sprite = Theme::RibbonCloth(*result ? Tone::Green : Tone::Violet);
}

PVPUICardDefender& AddDefenderCard(Object& parent, std::string name, Box box) {
  Widget& face = AddGroup(parent, std::move(name), box);
  face.SetVisible(false);
  Theme::PopWhenShown(face);
  auto& card = face.object().Add<PVPUICardDefender>();
  const Box withEdge{-12, -12, box.w + 24, box.h + 24};
  card.frame = &AddImage(face, "pvp/card-Newbie", withEdge);

  card.rankIcon = &Theme::AddIcon(face, "ranks/Newbie", {box.w / 2, 78}, 136);
  card.playerName = &AddText(face, "", {20, 128, -20, 44}, Theme::kTitle.Sized(32));
  card.rankText = &AddText(face, "", {26, 174, 146, 36}, Theme::kCaption.Weighted(600));
  Theme::AddIcon(face, "icons/cup", {196, 192}, 44);
  card.mmrText = &AddText(face, "", {218, 174, 74, 36}, Theme::kHeading.Sized(28));

  Image& well = AddImage(face, "pvp/team-well", {18, 218, box.w - 36, 212});
  Layout& faces = AddGrid(well, "Team", Box::Fill(6), {4, 4});
  faces.gravity = {0.5f, 0.5f};
  card.team = &faces.object();
  card.teamNote = &AddText(well, "", Box::Fill(20), Theme::kLabel.Sized(26).Wrapped());
  card.battleBtn = &Theme::AddButton(face, "Attack", Tone::Green, {46, 444, box.w - 92, 74});

  Image& cover = AddImage(face, "pvp/cover", withEdge);
  card.blinding = &cover.object();
  const Theme::Ribbon ribbon = Theme::AddRibbon(cover, "", Tone::Green, Box::Around({withEdge.w / 2, 330}, {230, 66}));
  ribbon.cloth.object().localRotation = -9;
  card.blindRibbon = &ribbon.cloth;
  card.blindText = &ribbon.text;
  return card;
}
