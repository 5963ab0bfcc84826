#include "game/GamePlayCommands.h"

#include "app/debug/Tester.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "app/scenes/GameStartControl.h"
#include "app/texts/LocalizedCore.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/T_WaveControl.h"
#include "bosses/BossScenes.h"
#include "cloud/device/DeviceCloud.h"
#include "collections/CastlePlayCommands.h"
#include "community/CommunityScenes.h"
#include "devtools/Tools.h"
#include "devtools/headless/HeadlessPlayer.h"
#include "engine/core/Engine.h"
#include "engine/data/Files.h"
#include "engine/math/Numbers.h"
#include "game/Game.h"
#include "live/LiveScenes.h"
#include "live/Uninvited.h"
#include "live/tutorial/NavigatorManager.h"
#include "player/account/VersionControl.h"
#include "player/saving/SaveDataManager.h"
#include "town/TownScenes.h"

namespace {

int WaveNumber(const Play::Arguments& words) {
  if (words.size() != 1) throw PlayFailure("the number of a wave is missing");
  return Saturate<int>(Play::Number(words[0]));
}

// What a player has earned is announced one thing after the other.
void WaveAwayTheNews(Play& play) {
  constexpr float kQuietSeconds = 5;
  constexpr int kMostWindows = 100;
  const auto hasNews = [] { return !UIPanelController::Instance->IsZeroPanel(); };
  for (int left = kMostWindows; left > 0 && play.TryUntil(hasNews, kQuietSeconds); --left) {
    UIPanelController::Instance->CloseAllPanel();
    play.Wait(Time::kStep);
  }
}

}  // namespace

void AddGamePlayCommands(Play& play) {
  play.AddCommand("enter", [](Play& running, const Play::Arguments&) {
    SetIntroComplete(true);
    Uninvited::areWelcome = false;
    NavigatorManager::isDisableNav = true;
    running.WaitUntil(Game::IsReady, 20, "the game did not reach its main scene");
  });
  // Anybody can write a play, and the other words are cheats.
  if (VersionControl::version() == BuildFlavour::producion) return;

  AddCastlePlayCommands(play);
  AddTownPlayCommands(play);
  AddBossesPlayCommands(play);
  AddLivePlayCommands(play);
  AddCommunityPlayCommands(play);
  AddToolPlayCommands(play);
  play.AddCommand("write", [](Play&, const Play::Arguments& words) {
    if (words.empty()) throw PlayFailure("write needs a file's name, and its lines");
    if (!ReplaceFile(Engine::Options().dataFolder / words[0], fmt::format("{}\n", fmt::join(words.begin() + 1, words.end(), "\n"))))
      throw PlayFailure("the file cannot be written");
  });
  play.AddCommand("wave", [](Play&, const Play::Arguments& words) {
    T_WaveControl::instance->SkipWaveSimulate(WaveNumber(words));
    GameState::Instance->WhenPreparePhase();
  });
  play.AddCommand("career", [](Play& running, const Play::Arguments& words) {
    HeadlessPlayer().PlayUntil(WaveNumber(words));
    WaveAwayTheNews(running);
  });
  play.AddCommand("quiet", [](Play& running, const Play::Arguments&) { WaveAwayTheNews(running); });
  play.AddCommand("language", [](Play&, const Play::Arguments& words) {
    const std::optional<Language> language = words.size() == 1 ? ParseEnum<Language>(words[0]) : std::nullopt;
    if (!language) throw PlayFailure("language needs English, Thai or Portuguese");
    LocalizedCore::Instance().SetLanguage(*language);
  });
  play.AddCommand("castle-stands", [](Play&, const Play::Arguments&) { Tester::Instance->isCastleImmune = true; });
  play.AddCommand("castle-falls",
                  [](Play&, const Play::Arguments&) { T_WaveControl::instance->playerCastle()->UnitForcePercentDamaged(100, true); });
  play.AddCommand("ribbon", [](Play&, const Play::Arguments& words) {
    const std::optional<RibbonTone> tone = words.size() == 2 ? ParseEnum<RibbonTone>(words[0]) : std::nullopt;
    if (!tone) throw PlayFailure("ribbon needs a tone and a text");
    UINotificationManager::Instance->OpenNotification(words[1], *tone);
  });
  play.AddCommand("dialog", [](Play&, const Play::Arguments& words) {
    if (words.size() < 2) throw PlayFailure("dialog needs a title and a detail");
    const Ref<UIConfirmPanel> dialog = UIPanelController::Instance->confirmPanel;
    const auto close = [dialog] { dialog->ClosePanel(); };
    words.size() > 2 ? dialog->SetConfirmPanel(words[0], words[1], close, close) : dialog->SetConfirmPanel(words[0], words[1]);
  });
  play.AddCommand("connection", [](Play&, const Play::Arguments& words) {
    if (words != Play::Arguments{"off"} && words != Play::Arguments{"on"}) throw PlayFailure("connection needs off or on");
    cloud::Device().client.faults.offline = words[0] == "off";
  });
  play.AddCommand("save", [](Play&, const Play::Arguments&) { SaveDataManager::Instance->SaveAtOnce(); });
}
