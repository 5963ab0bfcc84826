#pragma once

namespace PVPResultReport {

// Has the attack on the chosen rival counted. PVPDataController fetches the new rating then.
void Report(bool isWin);

}  // namespace PVPResultReport
