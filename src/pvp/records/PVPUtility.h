#pragma once

#include <array>
#include <functional>
#include <vector>

#include "player/account/VersionControl.h"
#include "pvp/records/FB_PVPData.h"
#include "pvp/records/PVPDataTeamComp.h"

class Random;

// The arena's rules that need no scene. The server and the developers' tools use them too.
namespace PVPUtility {

inline constexpr std::array<const char*, 2> kCollections{"PvP_Production", "PvP_Internal"};
inline constexpr char kReportFunction[] = "setPvPReport";
inline constexpr char FIELD_ORDER[] = "MMR";

const char* PathCollection(BuildFlavour flavour = VersionControl::version());

// The attacker's rating after a battle. Beating somebody weaker brings less, and losing to them costs more.
int MMRCal(int offend, int defend, bool isWin);

// The key of the formation behind a team's number: 1 to 3 are the saved ones, any other the one in use.
std::string_view GetSlot(int team);

// The ids from which a random team is drawn.
std::vector<std::string> HeroesForRandomTeams();
// Twelve different ones, or all there are. `draw` gives a number from 0 up to but not including its argument.
PVPDataTeamComp CreateRandomComp(std::vector<std::string> heroes, const std::function<int(int count)>& draw);
PVPDataTeamComp CreateRandomComp();

// A made-up rival's: the higher the rating, the more heroes, and the further promoted. One of each family, as on any castle.
PVPDataTeamComp CreateCompOfRating(std::vector<std::string> heroes, int mmr, Random& random);
FB_PVPData CreateDataBot(std::string userName, const std::vector<std::string>& heroes, Random& random, DateTime now);

}  // namespace PVPUtility
