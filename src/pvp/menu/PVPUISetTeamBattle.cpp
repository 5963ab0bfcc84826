/*
 * Builds and drives the two team pickers, one for the attack and one for the defence. AddTeamSetUp
 * has to run first, since it fills the Side parts that the methods dereference. From then on a
 * click on a head goes through OnClickHeadTeamSet to ShowSheet, while a pick inside a sheet goes
 * through SetTeam, which stores the number and redraws from what PVPConvertData then reports.
 * openSheet_ holds one role or none, so the two sheets are never open together.
 */
#include "pvp/menu/PVPUISetTeamBattle.h"

#include "app/Theme.h"
#include "app/widgets/UIChoice.h"
#include "pvp/menu/TeamFaces.h"
#include "pvp/records/PVPConvertData.h"

namespace {

constexpr PVPStats kRoles[] = {PVPStats::Offender, PVPStats::Defender};
// The position is the team number that SetTeam stores, so the formation in use has to stay first.
constexpr std::array kTeamNames{"Current", "1", "2", "3"};

std::string Summary(int team, size_t heroes) {
  // Team 2 with one hero gives "Team 2: 1 hero", and team 0 with none gives "Current: nobody!".
  const std::string name = team == 0 ? kTeamNames[0] : fmt::format("Team {}", team);
  return heroes == 0 ? name + ": nobody!" : fmt::format("{}: {} {}", name, heroes, heroes == 1 ? "hero" : "heroes");
}

}  // namespace

void PVPUISetTeamBattle::SetInitPanel() { ShowSheet(std::nullopt); }

void PVPUISetTeamBattle::OnClickHeadTeamSet(PVPStats role) { ShowSheet(openSheet_ == role ? std::nullopt : std::optional(role)); }

void PVPUISetTeamBattle::ShowSheet(std::optional<PVPStats> open) {
  openSheet_ = open;
  for (const PVPStats role : kRoles) {
    // An empty optional equals no role, so std::nullopt closes both sheets in this same pass.
    side(role).sheet->SetActive(open == role);
    side(role).head->myBTN->takesBack = open == role;
    Theme::SetTone(*side(role).head, open == role ? Tone::Violet : Tone::Teal);
  }
}

void PVPUISetTeamBattle::SetTeam(PVPStats role, int team) {
  PVPConvertData::UseTeam(role, team);
  ShowTeam(role);
}

void PVPUISetTeamBattle::ShowTeam(PVPStats role) {
  const int team = PVPConvertData::TeamInUse(role);
  // Convert dereferences the castle's formations, so PVPConvertData::IsReady has to hold before
  // teams are shown.
  const PVPDataTeamComp::Heroes heroes = PVPConvertData::Convert(team).KnownHeroes();
  const Side& parts = side(role);
  // Silent, because onChanged leads to SetTeam, which would store the choice and come back here.
  parts.teams->SetValueSilently(team);
  parts.head->subText->text = Summary(team, heroes.size());
  parts.emptyNote->SetVisible(heroes.empty());
  ShowTeamFaces(*parts.faces, heroes, 68);
}

void PVPUISetTeamBattle::ShowTeams() {
  for (const PVPStats role : kRoles) ShowTeam(role);
}

PVPUISetTeamBattle& AddTeamSetUp(Object& window, Box heads, Box sheets) {
  auto& setUp = window.AddChild<PVPUISetTeamBattle>("Teams");
  constexpr float kGap = 26;
  // Two buttons and one gap fill the height: 226 gives 100 each, with the second starting 126
  // below the first.
  const float height = (heads.h - kGap) / 2;
  for (const PVPStats role : kRoles) {
    const bool attacks = role == PVPStats::Offender;
    const std::string label = attacks ? "Attack with" : "Defend with";
    PVPUISetTeamBattle::Side& side = setUp.side(role);

    ButtonDynamic& head = Theme::AddButton(window, label, Tone::Teal, {heads.x, heads.y + (attacks ? 0 : height + kGap), heads.w, height});
    Theme::AddIcon(head.object(), attacks ? "icons/swords" : "icons/guild", {52, height / 2 - 4}, 80);
    head.text->Place({100, 10, -10, 44});
    head.text->style = Theme::kLabel.Sized(34).Aligned(Align::Left);
    head.subText = &AddText(head.object(), "", {100, 54, -10, 34}, Theme::kLabel.Sized(24).Colored(Theme::kPaleGold).Aligned(Align::Left));
    // The role is captured by value, as the loop variable is gone by the time of a click.
    head.SetBTNAction([&setUp, role] { setUp.OnClickHeadTeamSet(role); });
    side.head = &head;

    Image& sheet = AddImage(window, "pvp/gold-card", sheets);
    sheet.object().name = attacks ? "Attack sheet" : "Defence sheet";
    sheet.SetVisible(false);
    Theme::PopWhenShown(sheet);
    side.sheet = &sheet.object();
    AddText(sheet, attacks ? "Who attacks?" : "Who defends while you are away?", {28, 34, 480, 64}, Theme::kHeading);
    side.teams = &Theme::AddChoice(sheet, "Formation", {kTeamNames.begin(), kTeamNames.end()}, {sheets.w - 508, 34, 484, 64});
    side.teams->onChanged.Add([&setUp, role](int team) { setUp.SetTeam(role, team); });
    Image& well = AddImage(sheet, "pvp/team-well", {20, 132, sheets.w - 40, sheets.h - 152});
    side.faces = &AddRow(well, "Team", Box::Fill(), 5, 0.5f).object();
    side.emptyNote = &AddText(well, "Nobody yet. Save this formation under Teams first.", Box::Fill(), Theme::kLabel.Sized(26));
  }
  return setUp;
}
