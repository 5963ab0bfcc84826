#pragma once

#include "app/Theme.h"

// What the lists of players and guilds are made of.
namespace RankRows {

enum class Look { Plain, First, Own, Ready };

inline constexpr float kHeight = 86;
inline constexpr Vec2 kSpacing{8, 8};

Image& AddRow(Object& rows, std::string name, Vec2 size, Look look);
// A medal for the first three, else the number.
void AddRank(Object& row, int rank);
// Crossed swords and a number, at the right end of a row.
void AddWaves(Widget& row, std::string waves, const TextStyle& style = Theme::kTitle.Sized(33));
// A word on a small coloured ground.
void AddChip(Object& parent, std::string word, Color color, Box box);
// The teal strip that keeps one's own place in sight. Its picture goes round kStripPicture.
Image& AddOwnStrip(Object& parent, Vec2 size, int rank, const std::string& name, std::string caption);
inline constexpr Vec2 kStripPicture{160, 40};

// What another player has typed, as one line that fits into a row.
std::string Shown(std::string_view typed);

}  // namespace RankRows
