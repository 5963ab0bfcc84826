#include "player/saving/WritePermit.h"

#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SessionSystem.h"

void WritePermit::Grant(const cloud::Snapshot& stored) {
  userId_ = stored.Id();
  loadedVersion_ = stored.Version();
  owner_ = stored.Text("_SessionID");
  before_ = {.version = loadedVersion_};
}

void WritePermit::Adopt() {
  if (SessionSystem::Instance) owner_ = SessionSystem::Instance->DeviceSessionID();
  before_.isAdopted = true;
}

void WritePermit::NoteSent(const cloud::Snapshot& stored, DateTime stamp) {
  before_ = {stored.Version(), stamp, before_.isAdopted && stored.Version() == loadedVersion_};
}

bool WritePermit::IsInForce() const {
  const CloudAuthenticationControl* auth = CloudAuthenticationControl::Instance;
  if (!SaveDataController::isCloudLoaded || !SessionSystem::Instance || !auth || userId_.empty() || auth->userDocumentID != userId_)
    return false;
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return save && save->User_UID == userId_;
}

WritePermit::Verdict WritePermit::Judge(const cloud::Snapshot& stored) {
  if (!IsInForce() || stored.Id() != userId_) return Verdict::NotInForce;
  owner_ = OwnerOf(stored);
  return IsOthers() ? Verdict::OtherDevice : Verdict::Write;
}

bool WritePermit::IsOwn(const std::string& session) {
  const SessionSystem* system = SessionSystem::Instance;
  return !system || system->isSessionPass || session.empty() || session == system->DeviceSessionID();
}

std::string WritePermit::OwnerOf(const cloud::Snapshot& stored) const {
  const bool isAsLoaded = stored.Id() == userId_ && stored.Version() == loadedVersion_;
  return isAsLoaded ? owner_ : stored.Text("_SessionID");
}
