#pragma once

#include <string>
#include <string_view>

#include "definitions/types/Enums.h"

class RoomNetwork;

// All that one game can make appear in the other.
namespace OnlineTemplates {

inline constexpr char kButtonGroup[] = "UnitOnline/buttonGroup";
inline constexpr char kBareView[] = "UnitOnline/NetworkViewPrefab";
inline std::string UnitPath(std::string_view unitType, UnitTag side) { return fmt::format("UnitOnline/{}_Online_{}", unitType, side); }
inline std::string BulletPath(std::string_view unitName) { return fmt::format("BulletPrefabsOnline/bullet_{}", unitName); }

void AddTo(RoomNetwork& network);

}  // namespace OnlineTemplates
