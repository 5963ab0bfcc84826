#include "player/saving/WritePermit.h"

#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SessionSystem.h"

void WritePermit::Grant(const cloud::Snapshot& stored) {
  userId_ = stored.Id();
  loadedVersion_ = stored.Version();
  before_ = {stored.Version(), {}};
  adopted_ = false;
}

bool WritePermit::IsInForce() const {
  const CloudAuthenticationControl* auth = CloudAuthenticationControl::Instance;
  if (!SaveDataController::isCloudLoaded || !SessionSystem::Instance || !auth || userId_.empty() || auth->userDocumentID != userId_)
    return false;
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return save && save->User_UID == userId_;
}

WritePermit::Verdict WritePermit::Judge(const cloud::Snapshot& stored) const {
  if (!IsInForce() || stored.Id() != userId_) return Verdict::NotInForce;
  const SessionSystem& session = *SessionSystem::Instance;
  const std::string owner = OwnerOf(stored);
  return session.isSessionPass || owner.empty() || owner == session.DeviceSessionID() ? Verdict::Write : Verdict::OtherDevice;
}

std::string WritePermit::OwnerOf(const cloud::Snapshot& stored) const {
  const bool isAsLoaded = stored.Id() == userId_ && stored.Version() == loadedVersion_;
  if (adopted_ && isAsLoaded && SessionSystem::Instance) return SessionSystem::Instance->DeviceSessionID();
  return stored.Text("_SessionID");
}
