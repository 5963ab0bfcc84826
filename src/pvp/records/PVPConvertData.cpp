#include "pvp/records/PVPConvertData.h"

#include "engine/data/Preferences.h"
#include "player/saving/SaveDataController.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"

namespace PVPConvertData {
namespace {

constexpr char KEY_SAVE[] = "PVPDataTeamComp";

}  // namespace

std::optional<PVPDataTeamComp> Convert(int team) { return PVPUtility::ConvertTeamToPVP(*SaveDataController::TemporarySave(), team); }

void SetOffendTeam(int team) {
  const std::optional<PVPDataTeamComp> composition = Convert(team);
  if (!composition) return;
  Preferences::SetString(KEY_SAVE, composition->ToText());
  PVPDataController::instance->SetTeam(PVPStats::Offender, composition->ToText());
}

void SetDefendTeam(int team) {
  if (const std::optional<PVPDataTeamComp> composition = Convert(team))
    PVPDataController::instance->SetTeam(PVPStats::Defender, composition->ToText());
}

PVPDataTeamComp LoadPVP() {
  const FB_PVPData* record = PVPDataController::instance->myPvPData();
  return PVPDataTeamComp::Parse(record ? record->OffendComp : Preferences::GetString(KEY_SAVE)).value_or(PVPDataTeamComp());
}

}  // namespace PVPConvertData
