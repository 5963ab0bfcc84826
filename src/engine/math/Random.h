#pragma once

#include <cstdint>

// A generator whose draws are the same with every compiler and on every machine. Stored seeds stand for things that players own, so
// the sequence must never change. Seeding costs nothing.
class Random {
 public:
  constexpr explicit Random(int64_t seed = 0) : state_(static_cast<uint64_t>(seed)) {}

  // For everything that decides something. Looks draw from Effects(), so that a battle is the same with and without them.
  static Random& Rules();
  static Random& Effects();

  // A seed that nobody can foresee in a real game, and that `--seed` makes repeatable: the next number of one stream.
  static int NextSeed();

  // Starts all three streams anew.
  static void SeedAll(int64_t seed);

  constexpr void Seed(int64_t seed) { state_ = static_cast<uint64_t>(seed); }

  // In [0, 1].
  constexpr float Value() { return static_cast<float>(Next() >> 8) / 0xFFFFFF; }
  // In [min, max].
  constexpr float Range(float min, float max) { return min + (max - min) * Value(); }
  // In [min, max); `min` when that is empty.
  constexpr int Range(int min, int max) {
    if (max <= min) return min;
    const auto span = static_cast<uint64_t>(int64_t{max} - min);
    return static_cast<int>(min + static_cast<int64_t>(Next() * span >> 32));
  }

  // SplitMix64: every state is mixed well, so neighbouring seeds give unrelated first draws.
  constexpr uint32_t Next() {
    uint64_t z = state_ += 0x9E3779B97F4A7C15;
    z = (z ^ z >> 30) * 0xBF58476D1CE4E5B9;
    z = (z ^ z >> 27) * 0x94D049BB133111EB;
    return static_cast<uint32_t>((z ^ z >> 31) >> 32);
  }

 private:
  uint64_t state_;
};
