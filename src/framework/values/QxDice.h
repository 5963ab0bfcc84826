#pragma once

#include <vector>

// Draws from the game's generator, or ("Seeded") from a list that a seed has fixed and that starts again at its end.
namespace QxDice {

// The list has seed 99 and 100 values until this is called.
void SetListForSeed(int seed, int poolSize);
float NextValue();
void ResetEngineSeed();

// A float is a share of 1, an int a percentage.
bool Roll(float probability);
bool Roll(int probability);
bool SeededRoll(float probability);
bool SeededRoll(int probability);

// Where `randValue`, from 0 to 1, lies between the start and just below the end.
int Range(int startIndex, int endIndex, float randValue);
float Range(float startIndex, float endIndex, float randValue);
int RegularRange(int startIndex, int endIndex);
inline int SeededRange(int startIndex, int endIndex) { return Range(startIndex, endIndex, NextValue()); }
inline float SeededRange(float startIndex, float endIndex) { return Range(startIndex, endIndex, NextValue()); }

int TrueRandomIndexOf(const auto& list) { return list.size() == 1 ? 0 : RegularRange(0, static_cast<int>(list.size())); }
int SeededRandomIndexOf(const auto& list) { return list.size() == 1 ? 0 : SeededRange(0, static_cast<int>(list.size())); }

// These throw for an empty list.
template <class T>
T MemberAt(std::vector<T>& list, int index, bool removeAfterCheck) {
  T member = list.at(index);
  if (removeAfterCheck) list.erase(list.begin() + index);
  return member;
}
template <class T>
T TrueRandomMemberOf(std::vector<T>& list, bool removeAfterCheck = false) {
  return MemberAt(list, TrueRandomIndexOf(list), removeAfterCheck);
}
template <class T>
T SeededRandomMemberOf(std::vector<T>& list, bool removeAfterCheck = false) {
  return MemberAt(list, SeededRandomIndexOf(list), removeAfterCheck);
}

}  // namespace QxDice
