#include "pvp/records/PVPResultReport.h"

#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "cloud/Cloud.h"
#include "engine/core/Log.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"

void PVPResultReport::Report(bool isWin) {
  const std::string& rival = PVPDataController::instance->EnemyData().id;
  if (rival.empty()) return;
  const std::string text = fmt::format("{}|{}|{}|{}", PVPUtility::PathCollection(), PVPDataController::docName(), rival, isWin);
  JDebug::SetMessageColor("ReportReq - " + text, JDebug::kCyan);
  cloud::Get().functions.Get(PVPUtility::kReportFunction, text, [text](const cloud::Result<cloud::WebReply>& reply) {
    if (!reply.Ok()) return Log::Info("Error While Sending: {}", reply.error);
    if (reply.value.httpStatus >= 400) return Log::Info("Error While Sending: {}", reply.value.httpStatus);
    Log::Info("ReportReq Complete : {}", text);
    IfPresent(&PVPDataController::TryGetData);
  });
}
