#pragma once

#include <string>
#include <vector>

// What a careful eye would hold against the interface as it stands, on a narrow, a usual and a wide screen: a text that runs out of its box
// or has shrunk until it is hard to read, and a text or a button that reaches over the screen's edge. One sentence for each.
std::vector<std::string> FindBlemishes();
