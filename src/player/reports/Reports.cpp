#include "player/reports/Reports.h"

#include "app/helpers/IfPresent.h"
#include "cloud/UntilAnswered.h"
#include "player/saving/SaveDataController.h"
#include "player/saving/SaveDataManager.h"

namespace {

// The server remembers as many.
constexpr size_t kMostWaiting = 30;

std::vector<FB_Report>& Waiting() { return SaveDataController::TemporarySave()->Reports; }

}  // namespace

void Reports::Add(std::string function, std::string text) {
  std::vector<FB_Report>& waiting = Waiting();
  DateTime now = DateTime::UtcNow();
  for (const FB_Report& earlier : waiting) now = std::max(now, earlier.Date + std::chrono::milliseconds(1));
  waiting.push_back({std::move(function), std::move(text), now});
  if (waiting.size() > kMostWaiting) waiting.erase(waiting.begin());
  IfPresent(&SaveDataManager::SaveSoon);
}

Routine Reports::SendEach() {
  while (true) {
    co_await NextFrame();
    if (!SaveDataController::isCloudLoaded || Waiting().empty()) continue;
    const FB_Report report = Waiting().front();
    const std::string text = fmt::format("{}|{}", report.Text, report.Date.ToIsoText());
    const cloud::OnResult<std::string> strikeOff = [this, report](const cloud::Result<std::string>& answer) {
      std::erase_if(Waiting(), [&report](const FB_Report& other) { return other.Date == report.Date; });
      if (!answer.Ok()) return Log::Info("Error While Sending: {}", answer.error);
      Log::Info("ReportReq Complete : {}", report.Text);
      Counted.Raise(report.Function);
    };
    co_await cloud::UntilAnswered(report.Function, text, strikeOff);
  }
}
