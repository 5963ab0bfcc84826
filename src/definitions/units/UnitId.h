#pragma once

#include <string_view>

// The family's part of a unit id: "h009" of "h009t2c1". It views the text it is given.
constexpr std::string_view MainIDUnit(std::string_view unitID) { return unitID.substr(0, unitID.find_first_of("tc")); }
