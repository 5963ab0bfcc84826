#include "community/logs/LogErrorPlayer.h"

#include "app/debug/JDebugManager.h"
#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "community/logs/LogFile.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/draw/Utf8.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr std::chrono::seconds kSentRate(1);
// So that a full list still fits into one document.
constexpr size_t kLongestMessage = 180;

struct FB_LogError {
  std::string lastDeviceLog;
  std::vector<std::string> logs;
  DateTime lastUpdate;
  std::string user_playerName_GoogleSign, user_playerName_Default, user_playerName_uid;
  FIELDS(lastDeviceLog, logs, lastUpdate, user_playerName_GoogleSign, user_playerName_Default, user_playerName_uid);
};

cloud::DocumentRef DocRef() { return {"user_logError", CloudAuthenticationControl::Instance->userDocumentID}; }

}  // namespace

void LogErrorPlayer::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kErrorLog);
}

// The block names neither the account's address nor its owner.
void LogErrorPlayer::OnClodDataLoaded() {
  const bool isFirst = deviceInfo_.empty();
  const FB_SaveData& save = *SaveDataController::TemporarySave();
  deviceInfo_ = fmt::format("{}\nprofile\nPName{}\nGSUID{}\nUID{}\n*****************", LogFile::DeviceInfo(std::nullopt), save.PlayerName,
                            save.GoogleSignIn ? save.GoogleSignIn->UserId : "", save.User_UID);
  Log::Written().Add(this, &LogErrorPlayer::CallbackLog);
  if (!isFirst) return;
  cloud::Get().documents.Read(DocRef(), [self = Ref<LogErrorPlayer>(this)](const cloud::Snapshot& snapshot) {
    if (self && snapshot.IsMissing() && self->lastUpdate_ == DateTime()) self->SaveOnCloud({});
  });
}

void LogErrorPlayer::LogError(ErrorLogType logType, std::string_view message) {
  constexpr size_t kWithoutSeconds = 16;
  logs_.push_back(fmt::format("[{}] -- [{}] -- [V{}] -- {}", DateTime::UtcNow().ToText().substr(0, kWithoutSeconds), logType,
                              Engine::Version(), Utf8Prefix(message, kLongestMessage)));
  if (logs_.size() > MAX_LOGS) logs_.erase(logs_.begin(), logs_.begin() + CUT_LOGS);
}

void LogErrorPlayer::CallbackLog(LogLevel level, std::string_view text) {
  if (level != LogLevel::Error) return;
  LogError(ErrorLogType::System, fmt::format("[Error] :: {} :: ", text));
  if (DateTime::UtcNow() - lastUpdate_ < kSentRate) return;
  lastUpdate_ = DateTime::UtcNow();
  SaveOnCloud(logs_);
}

void LogErrorPlayer::SaveOnCloud(std::vector<std::string> logs) const {
  const FB_SaveData& save = *SaveDataController::TemporarySave();
  const FB_LogError record{deviceInfo_, std::move(logs), DateTime::UtcNow(), "", save.PlayerName, save.User_UID};
  JDebug::SetMessage(fmt::format("SaveOnCloud {} {}", record.logs.size(), record.lastUpdate.ToText()));
  cloud::Get().documents.Commit({cloud::Write::Set(DocRef(), ToJson(record))}, [](const cloud::Outcome& outcome) {
    JDebug::SetMessage(outcome.Ok() ? "SaveOnCloud Log error IsCompleted." : "SaveOnCloud Log error IsFaulted.",
                       JDebugManager::ShowsSaves(), outcome.Ok() ? JDebug::kGreen : JDebug::kYellow);
  });
}
