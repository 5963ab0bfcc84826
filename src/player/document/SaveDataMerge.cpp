#include "player/document/SaveDataMerge.h"

#include "app/helpers/JDebug.h"
#include "engine/core/Engine.h"
#include "engine/data/Json.h"
#include "engine/data/Preferences.h"
#include "player/saving/SessionSystem.h"

namespace SaveDataMerge {
namespace {

using std::chrono::days;
using std::chrono::weeks;

// Both periods are over already, so that the first quests are dealt at once.
FB_QuestProgress FirstQuests(DateTime now) {
  return {.dailyQuestProgress = {.questStartDate = now - days(1)}, .weeklyQuestProgress = {.questStartDate = now - weeks(1)}};
}

void HandleAppVersion(FB_SaveData& save, DateTime now) {
  if (save.TimeCreateAccount == DateTime()) {
    save.TimeCreateAccount = now;
    JDebug::SetMessage("New TimeCreateAccount " + now.ToText());
  }
  if (!save.AppVersion.empty() && save.AppVersion != Engine::Version()) {
    JDebug::SetMessage(fmt::format("App version wrong {} {}", save.AppVersion, Engine::Version()));
  }
  save.AppVersion = Engine::Version();
}

void HandleNavigator(FB_SaveData& save) {
  if (save.Player_Navigator) return;
  FB_PlayerNavigator& done = save.Player_Navigator.emplace();
  if (!save.NavigatorTip) return;
  const FB_NavigatorTip& open = *save.NavigatorTip;
  done.isNavFirstPlay = !open.isFirstPlay;
  done.isNavFirstBattle = !open.isFirstBattle;
  done.isNavFirstWaveEnd = !open.isFirstWaveEnd;
  done.isNavFirstUnlockSlotHero = !open.isFirstUnlockSlotHero;
  done.isNavFirstSelectSlotHero = !open.isFirstSelectSlotHero;
  done.isNavFirstUnlockSlotTower = !open.isFirstUnlockSlotTower;
  done.isNavFirstSelectSlotTower = !open.isFirstSelectSlotTower;
  done.isNavFirstUnlockSlotBuilding = !open.isFirstUnlockSlotBuilding;
  done.isNavFirstSelectSlotBuilding = !open.isFirstSelectSlotBuilding;
  done.isNavFirstLevelUp = !open.isFirstLevelUp;
}

}  // namespace

FB_SaveData CleanCloudSaveData() {
  Preferences::SetInt("NewPlayer", 1);
  Preferences::SetFloat("WavePlayTime", 0);
  return isOldVersion ? InitDataOld() : InitDataNew0();
}

FB_SaveData InitDataNew0() {
  const DateTime now = DateTime::UtcNow();
  FB_SaveData save;
  save.Currency.Level = save.CastleLevel = save.ArcherLevel = save.Wave = 1;
  save.Timestamp = save.TimeCollectResourceLand = save.NextTimeAds = save.TimeCreateAccount = save.WP_LastReset = now;
  save.NextTime = now.ToText();
  save.PlayerQuote = "Hello Everyone !!!";
  if (SessionSystem::Instance) save._SessionID = SessionSystem::Instance->DeviceSessionID();
  save.GoogleSignIn.emplace();
  save.userPlayTime = {.lastLogin = now, .lastLogout = now};
  save.AppVersion = Engine::Version();
  save.User_WinRate = 100;
  save.DailyRewardClaim = {.lastClaim = now - days(1)};
  save.QuestProgress = FirstQuests(now);
  save.Player_Navigator.emplace();
  save.Player_Timestamps = FB_PlayerTimeStamp{now};
  save.GuildPlayerSave = {.GuildLastClaimed = now - weeks(1)};
  return save;
}

FB_SaveData InitDataOld() {
  FB_SaveData save = InitDataNew0();
  save.Player_Navigator.reset();
  save.Player_Timestamps.reset();
  save.NavigatorTip.emplace().VisitFields([](const char*, auto&... flags) { ((flags = true), ...); });
  return save;
}

void ConfigForNewVersion(FB_SaveData& save, const std::string& userId) {
  const DateTime now = DateTime::UtcNow();
  HandleAppVersion(save, now);
  HandleNavigator(save);
  if (!save.QuestProgress) save.QuestProgress = FirstQuests(now);
  if (!save.Player_Timestamps) save.Player_Timestamps = FB_PlayerTimeStamp{now};
  save.User_UID = userId;
}

}  // namespace SaveDataMerge

Json EncodeSave(const FB_SaveData& save) { return ToJson(save); }

namespace {

// Such an element would become a blank record: a hero without an id, say.
Json WithoutNullElements(Json json) {
  if (json.is_array()) std::erase(json.get_ref<Json::array_t&>(), nullptr);
  if (!json.is_structured()) return json;
  for (Json& inner : json) inner = WithoutNullElements(std::move(inner));
  return json;
}

}  // namespace

FB_SaveData SalvageSave(const Json& stored) {
  FB_SaveData save = SaveDataMerge::InitDataNew0();
  JsonReader().Read(WithoutNullElements(stored), save);
  return save;
}

FB_SaveData DecodeSave(const Json& stored) {
  FB_SaveData save;
  if (const std::vector<std::string> problems = FromJson(WithoutNullElements(stored), save); !problems.empty())
    throw std::runtime_error(problems.front());
  return save;
}
