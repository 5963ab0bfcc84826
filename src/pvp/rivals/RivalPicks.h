#pragma once

#include <vector>

#include "pvp/records/FB_PVPData.h"

// How the three rivals are chosen: one who is stronger, one about even, one weaker.
namespace RivalPicks {

bool IsHighDefender(const FB_PVPData& candidate, const FB_PVPData& mine);
bool IsMidDefender(const FB_PVPData& candidate, const FB_PVPData& mine);
bool IsLowDefender(const FB_PVPData& candidate, const FB_PVPData& mine);

// Three different ones, or all there are. Where nobody is of the kind that is looked for, anybody will do.
std::vector<PVPRival> GetDefenders(std::vector<PVPRival> candidates, const FB_PVPData& mine);

}  // namespace RivalPicks
