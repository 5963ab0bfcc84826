/*
 * Turns a team number into the heroes of that formation, and keeps the number chosen for each role
 * in the player's save. Convert goes from number to slot key to group to line-up, and TeamInUse
 * falls back on comparing those line-ups with the record.
 */
#include "pvp/records/PVPConvertData.h"

#include "app/helpers/IfPresent.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "player/saving/SaveDataManager.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"

namespace PVPConvertData {
namespace {

constexpr int kTeams = 1 + UITeamFormat::keys.size();

std::optional<int>& Choice(PVPStats role) {
  FB_SaveData& save = *SaveDataController::TemporarySave();
  return role == PVPStats::Defender ? save.PVPDefendUsed : save.PVPOffendUsed;
}

// An older game has kept the choice on its device, but the team it made is in the record.
int FindTeam(const std::string& text) {
  // The lowest match wins, so a saved team that equals the formation in use is found as 0.
  for (int team = 0; team < kTeams; ++team)
    if (Convert(team).ToText() == text) return team;
  return 0;
}

}  // namespace

bool IsReady() { return UITeamFormat::Instance && UITeamFormat::Instance->IsLoaded(); }

PVPDataTeamComp Convert(int team) {
  const HeroCollectorControl& heroes = *HeroCollectorControl::Instance;
  const ContainerTeamFormatGroup* group = UITeamFormat::Instance->FindGroup(PVPUtility::GetSlot(team), heroes.GroupName());
  return group ? PVPDataTeamComp{heroes.LineUpOf(group->units)} : PVPDataTeamComp();
}

int TeamInUse(PVPStats role) {
  std::optional<int>& choice = Choice(role);
  // While the record is still unread the choice stays empty and 0 is returned, so a later call
  // tries again.
  const FB_PVPData* record = choice ? nullptr : PVPDataController::instance->myPvPData();
  if (record) choice = FindTeam(role == PVPStats::Defender ? record->DefendComp : record->OffendComp);
  // A stored number out of range counts as 0 but is not overwritten.
  return choice && *choice >= 0 && *choice < kTeams ? *choice : 0;
}

void UseTeam(PVPStats role, int team) {
  Choice(role) = team;
  IfPresent(&SaveDataManager::SaveSoon);
}

}  // namespace PVPConvertData
