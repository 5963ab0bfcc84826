#pragma once

namespace PVPResultReport {

// Tells the server how the attack on the chosen rival went, once: a report that is lost stays lost. Then the new rating is fetched.
void Report(bool isWin);

}  // namespace PVPResultReport
