#pragma once

#include <string>

#include "engine/data/DateTime.h"

enum class PVPStats { Offender, Defender };
enum class PVPResult { Lose, Victory };

// One battle, as one of its two players saw it. The ratings are those from before it.
struct PVPHistoryData {
  PVPStats pvpStats = PVPStats::Offender;
  PVPResult pvpResult = PVPResult::Lose;
  int currentMMR = 0;
  std::string idVersus;
  int currentVersusMMR = 0;
  std::string offendTeam;
  std::string defendTeam;
  DateTime timestamp;

  // Compact JSON with the members in this order, and the enumerations as numbers.
  std::string GetToText() const;
};
