#include "player/saving/PlayerActivityCount.h"

#include "app/helpers/JDebug.h"
#include "player/account/TimeControl.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"

namespace {

constexpr int kActionsForMajorSave = 3;
constexpr int kActionsForClosingSave = 10;

double MinutesBetween(DateTime from, DateTime to) { return TotalSeconds(to - from) / 60; }

}  // namespace

void PlayerActivityCount::AddActivity(Priority priority) {
  if (!Instance) return;
  const int count = ++Instance->activityCount;
  if (priority != Priority::Major || count < kActionsForMajorSave) return;
  JDebug::SetMessage(fmt::format("UpdateActivity {} : {}", priority, count));
  Save();
}

void PlayerActivityCount::OnZeroPanelOpen() {
  if (activityCount >= kActionsForClosingSave && activityCount > normalSaveRate) Save();
}

void PlayerActivityCount::Save() {
  if (!Instance || !SaveDataManager::Instance) return;
  Instance->activityCount = 0;
  SaveDataManager::Instance->SaveOnLocalStorage();
  SaveDataManager::Instance->SaveAtOnce();
}

void PlayerActivityCount::CheckOfflineTime(bool isLocalTime, std::function<void(std::optional<double>)> answer) const {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save || (!isLocalTime && !TimeControl::Instance)) return answer(std::nullopt);
  if (isLocalTime) return answer(MinutesBetween(save->Timestamp, DateTime::UtcNow()));
  TimeControl::Instance->GetCurrentDateUTCTime([lastSave = save->Timestamp, answer](const std::string& text) {
    const std::optional<DateTime> now = TimeControl::ConvertFunctionsStringToUTCTime(text);
    answer(now ? std::optional(MinutesBetween(lastSave, *now)) : std::nullopt);
  });
}
