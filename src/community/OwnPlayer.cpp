#include "community/OwnPlayer.h"

#include "community/profile/PlayerProfileUrl.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"

namespace OwnPlayer {

std::string Id() { return CloudAuthenticationControl::Instance ? CloudAuthenticationControl::Instance->userDocumentID : ""; }

std::string DisplayName() {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return save && save->GoogleSignIn ? save->GoogleSignIn->DisplayName : "";
}

std::string PictureUrl() { return Id().empty() ? "" : PlayerProfileUrl::GetPlayerProfileUrl(Id()); }

}  // namespace OwnPlayer
