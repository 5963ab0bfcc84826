#pragma once

#include <cmath>
#include <cstdint>
#include <utility>
#include <vector>

#include "engine/math/Numbers.h"
#include "engine/math/Random.h"

// The arithmetic that all rules share. Every float that becomes a whole number should go through here: a plain cast is undefined for
// not-a-number and for values out of range, and late waves do get there.
namespace JMath {

// An exact half goes to the even neighbour.
inline int JRoundToInt(float value) { return Saturate<int>(std::rint(value)); }
inline int64_t JRoundToLong(float value) { return Saturate<int64_t>(std::rint(value)); }
inline int JRoundIntDown(float value) { return Saturate<int>(std::floor(value)); }
inline int JRoundIntUp(float value) { return Saturate<int>(std::ceil(value)); }

constexpr float JUnitPercent(float percent) { return percent / 100; }
inline float JSqrtPow(float value, float sqrtBase) { return std::pow(value, 1 / sqrtBase); }

// a + (a + 1) + ... + b.
constexpr int JSumTo(int a, int b) { return a > b ? 0 : Saturate<int>((int64_t{a} + b) * (int64_t{b} - a + 1) / 2); }
// 1 + 2 + ... + fac: a sum, despite its name.
constexpr int JFactorial(int fac) { return JSumTo(1, fac); }
// 1 / from + ... + 1 / to for waves as the experience table tunes them, with each part raised to `pow`.
float JSumHarmonicNumber(int from, int to, float pow);
constexpr float JNOfSumTo(int sumTo, int total) { return static_cast<float>(total) / static_cast<float>(sumTo); }

template <class T>
void Shuffle(std::vector<T>& list) {
  for (int i = static_cast<int>(list.size()) - 1; i > 0; --i) std::swap(list[i], list[Random::Rules().Range(0, i + 1)]);
}

}  // namespace JMath
