#include "community/logs/UILogFile.h"

#include "app/Theme.h"
#include "app/scenes/MainScene.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "community/analytics/PlayTime.h"
#include "community/logs/BugHandle.h"
#include "community/logs/HistoryPlayer.h"
#include "community/logs/LocalLogs.h"
#include "engine/core/Engine.h"
#include "engine/core/Scenes.h"
#include "engine/data/Json.h"

namespace {

template <class... Logs>
std::vector<Ref<LogFileBase>> AddLocalLogs(Object& parent) {
  auto switches = ReadJsonFile<std::map<std::string, bool>>(Engine::Options().assetFolder / "Logs.json");
  const auto add = [&](LogFileBase& log) {
    log.isActive = switches[TypeName(typeid(log))];
    return Ref<LogFileBase>(&log);
  };
  return {add(parent.Add<Logs>())...};
}

void AddLogPanel(Object& canvas, std::vector<Ref<LogFileBase>> logs) {
  auto [panel, window] = Theme::AddWindow<UILogFile>(canvas, "Logs", {1000, 860});
  panel.isCheckSession = false;
  Layout& rows = AddColumn(window, "Log files", {50, 70, 900, 640}, 12);
  for (LogFileBase* log : logs) {
    Image& card = Theme::AddCard(rows, TypeName(typeid(*log)), {0, 0, 900, 78});
    AddText(card, log->names.FilePathLogExport, {24, 0, 560, 0}, Theme::kHeading);
    if (log->isActive) {
      Theme::AddButton(card, "Share", Tone::Blue, {720, 10, 164, 58}).SetBTNAction(log, [log] { log->ShareDataFile(); });
    } else {
      AddText(card, "off in Logs.json", {600, 0, 280, 0}, Theme::kCaption.Aligned(Align::Right));
    }
  }
  Theme::AddButton(window, "Share all", Tone::Gold, {650, 724, 300, 84}).SetBTNAction([] { UILogFile::Instance->ShareDataFile(); });
  ButtonDynamic& print = Theme::AddButton(window, "Print history", Tone::Blue, {50, 724, 300, 84});
  print.SetBTNAction([] { HistoryPlayer::Instance->PrintHistoryLog(); });
  print.Visible(logs.back()->isActive);
  panel.logFileBases = std::move(logs);
}

}  // namespace

void UILogFile::ShareDataFile() const {
  std::vector<std::filesystem::path> files;
  for (LogFileBase* log : logFileBases) files.push_back(log->ExecuteLog());
  ShareFiles(files);
}

void UILogFile::DeleteSaveLog() const {
  for (LogFileBase* log : logFileBases) log->DeleteSave();
}

void AddLogs(const MainScene& scene) {
  if (!CloudAnalyticsLogController::Instance)
    Scenes::Survivors().AddChild<CloudAnalyticsLogController>("Analytics").object().Add<SessionPlayTime>();
  if (!LogErrorPlayer::Instance) Scenes::Survivors().AddChild<LogErrorPlayer>("Error log");
  Object& logs = scene.services.AddChild("Logs");
  logs.Add<LogWavePlayTime>();
  logs.Add<BugHandle>();
  AddLogPanel(scene.panels,
              AddLocalLogs<LogFileSave, LogBug, LogFilePlayerBehavior, LogResult, LogWavePlayer, LogCurrencyStack, HistoryPlayer>(logs));
}
