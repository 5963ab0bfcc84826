#pragma once

#include <optional>
#include <string>
#include <vector>

#include "engine/data/DateTime.h"
#include "engine/data/Fields.h"

// What other players know of somebody in the arena. The player writes the two teams; only the server changes rating, counts and history.
struct FB_PVPData {
  int MMR = 2500;
  // From 0 to 1.
  float WinRate = 0;
  int Win = 0;
  int Lose = 0;
  // Each the text of a PVPDataTeamComp.
  std::string OffendComp;
  std::string DefendComp;
  DateTime Timestamp;
  // The last battles, the newest first, each the text of a PVPHistoryData; the other slots are empty.
  std::vector<std::optional<std::string>> Histories{3};
  std::string PlayerName;
  int CountOffend = 0;
  int CountDefend = 0;

  static FB_PVPData OfNewcomer(std::string name, DateTime now) {
    FB_PVPData record;
    record.Timestamp = now;
    record.Histories.resize(100);
    record.PlayerName = std::move(name);
    return record;
  }

  FIELDS(MMR, WinRate, Win, Lose, OffendComp, DefendComp, Timestamp, Histories, PlayerName, CountOffend, CountDefend);
};

// Another player, or a bot.
struct PVPRival {
  std::string id;
  FB_PVPData record;
};
