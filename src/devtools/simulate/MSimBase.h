#pragma once

#include <array>
#include <cstdint>
#include <functional>
#include <optional>
#include <span>
#include <vector>

#include "definitions/types/Enums.h"

// The arithmetic of spreading coins over several things that have levels.
namespace MSimBase {

struct Climber {
  int level = 1;
  std::optional<int> cap;
  // Of the step from a level to the next.
  std::function<int(int level)> price;
};

enum class AtCap { PassOver, EndAfterThisRound };
// Raises them by one level in turn, until the balance does not cover the next step, and answers what that costs.
int RaiseInTurn(std::span<Climber> climbers, std::int64_t balance, AtCap atCap);

struct Spread {
  // 0 where there is no member.
  std::array<int, 3> levels{};
  std::int64_t currencyLeft = 0;
};
// How far an equal share takes each of the first three members; what the shares leave over is then spent on them in turn.
Spread GetAVGLv(std::span<const int> lvMembers, std::int64_t currency, UnitType unitType);

}  // namespace MSimBase
