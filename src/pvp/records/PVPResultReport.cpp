/*
 * Hands Reports the outcome of an attack as one text parted by bars, and does nothing without a
 * rival.
 */
#include "pvp/records/PVPResultReport.h"

#include "app/helpers/JDebug.h"
#include "player/reports/Reports.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"

void PVPResultReport::Report(bool isWin) {
  const std::string& rival = PVPDataController::instance->EnemyData().id;
  if (rival.empty()) return;
  // The last part reads "true" or "false", as fmt writes a bool.
  const std::string text = fmt::format("{}|{}|{}|{}", PVPUtility::PathCollection(), PVPDataController::docName(), rival, isWin);
  JDebug::SetMessageColor("ReportReq - " + text, JDebug::kCyan);
  Reports::Add(PVPUtility::kReportFunction, text);
}
