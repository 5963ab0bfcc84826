#include "player/saving/SaveDataController.h"

#include "app/Upstairs.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/scenes/DataSceneName.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"
#include "player/account/AccountSetting.h"
#include "player/account/CloudAuthenticationControl.h"
#include "player/account/GameVersion.h"
#include "player/document/SaveDataMerge.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

struct Fetcher {
  Ref<IFetchData> component;
  int priority;
};

// Apart from the component, because fetchers may register before it exists.
struct State {
  std::optional<FB_SaveData> save;
  int documentNumber = 0;
  int rebuiltNumber = 0;
  std::vector<Fetcher> fetchers;
  std::optional<ModuleGameVersionCheck> versionCheck;
  bool isVersionChecked = false;
};

State& Current() {
  static std::optional<State> state;
  if (!state) {
    state.emplace();
    Engine::AtShutdown([] {
      state.reset();
      SaveDataController::isCloudLoaded = false;
    });
  }
  return *state;
}

void CheckVersionOnce() {
  if (!CloudAuthenticationControl::Instance) return;
  if (!Current().versionCheck) Current().versionCheck.emplace();
  if (GameVersion* gate = Current().isVersionChecked ? nullptr : Scenes::Find<GameVersion>()) {
    JDebug::SetMessage("GameVersionCheck late");
    gate->GameVersionCheck();
  }
}

void NoteLogin(FB_SaveData& save) {
  const DateTime now = DateTime::UtcNow();
  if (!save.userPlayTime) save.userPlayTime = {.lastLogout = now};
  save.userPlayTime->lastLogin = now;
  if (!save.DailyRewardClaim) save.DailyRewardClaim = {.lastClaim = now - std::chrono::days(1)};
}

}  // namespace

void SaveDataController::OnCreate() {
  Instance = this;
  Scenes::Loaded().Add(this, [this](const std::string& scene) {
    // The title hands the first document out by itself.
    if (scene == DataSceneName::SCENE_MAIN && isCloudLoaded && !Scenes::IsLoaded(DataSceneName::SCENE_SPLASH))
      StartRoutine(RefurnishMainScene());
  });
}

FB_SaveData* SaveDataController::TemporarySave() {
  if (Current().save) return &*Current().save;
  JDebug::SetWarningMessage("TEMPORARY_SAVE == null");
  return nullptr;
}

void SaveDataController::SetTemporarySave(FB_SaveData save) {
  const CloudAuthenticationControl* auth = CloudAuthenticationControl::Instance;
  SaveDataMerge::ConfigForNewVersion(save, auth ? auth->userDocumentID : "");
  CheckVersionOnce();
  Current().save = std::move(save);
  ++Current().documentNumber;
  JDebug::SetMessageColor(fmt::format(" isCloudLoaded {}", isCloudLoaded), JDebug::kMagenta);
  if (isCloudLoaded) UpdateData();
}

int SaveDataController::DocumentNumber() { return Current().documentNumber; }

bool SaveDataController::IsRebuilt() { return Current().save && Current().rebuiltNumber == Current().documentNumber; }

void SaveDataController::RegisterFetchData(Ref<IFetchData> fetcher, int priority) {
  std::erase_if(Current().fetchers, [&](const Fetcher& known) { return !known.component || known.component.Get() == fetcher.Get(); });
  Current().fetchers.push_back({fetcher, priority});
}

void SaveDataController::UpdateData() {
  if (!Current().save || !Instance) return;
  NoteLogin(*Current().save);
  Current().rebuiltNumber = 0;
  Instance->fanOut_.Stop();
  Instance->fanOut_ = Instance->StartRoutine(TellFetchers());
  JDebug::SetMessage("UpdateData Fetchers Success");
}

Routine SaveDataController::TellFetchers() {
  const int document = DocumentNumber();
  std::vector<Fetcher> fetchers = Current().fetchers;
  std::ranges::stable_sort(fetchers, {}, &Fetcher::priority);
  JDebug::SetMessageColor(fmt::format("UpdateData Fetchers {} registers", fetchers.size()), JDebug::kMagenta);

  co_await EndOfFrame();
  for (const Fetcher& fetcher : fetchers) {
    IFetchData* component = fetcher.component;
    if (!component) continue;
    const bool returned = Guard("OnClodDataLoaded", &typeid(*component), [component] { component->OnClodDataLoaded(); });
    if (returned) co_await EndOfFrame();
  }
  Current().rebuiltNumber = document;

  const CloudAuthenticationControl* auth = CloudAuthenticationControl::Instance;
  if (auth && auth->CheckIsAnonymous()) Upstairs::ShowPlayerName(Current().save->PlayerName);
}

Routine SaveDataController::RefurnishMainScene() {
  // The wallet has outlived the last scene, and will be set to what the document says.
  IfPresent(&CurrencyStorages::SaveAllCurrency);
  // Those who gave its boosts are built anew, and will give them again.
  IfPresent(&CurrencyStorages::RemoveGlobalBuff);
  // The rebuilding counts as a new login, which would forget the time played since the last.
  PreQuitApp();
  // What the title tells a new main scene about the account.
  IfPresent(&CloudAuthenticationControl::UpdateUserId);
  IfPresent(&AccountSetting::RefreshGoogleProfile);
  Current().rebuiltNumber = 0;
  co_await NextFrame();
  UpdateData();
}

bool SaveDataController::IsCurrentGameVersion() {
  State& state = Current();
  state.isVersionChecked = state.versionCheck.has_value();
  return !state.versionCheck || state.versionCheck->IsCurrenVersion();
}

void SaveDataController::PreQuitApp() {
  if (!Current().save || !Current().save->userPlayTime) return;
  FB_UserPlayTime& time = *Current().save->userPlayTime;
  const DateTime now = DateTime::UtcNow();
  const TimeSpan played = std::max(now - std::max(time.lastLogin, time.lastLogout), TimeSpan::zero());
  const auto days = std::chrono::floor<std::chrono::days>(played);
  const std::chrono::hh_mm_ss rest(played - days);

  const auto add = [](int& total, int64_t more) { total = Saturate<int>(total + more); };
  add(time.totalPlayTime.day, days.count());
  add(time.totalPlayTime.hours, rest.hours().count());
  add(time.totalPlayTime.minutes, rest.minutes().count());
  add(time.totalPlayTime.seconds, rest.seconds().count());
  time.lastLogout = now;
}
