#include "community/RankRows.h"

#include <algorithm>

#include "community/boards/Boards.h"
#include "engine/draw/Utf8.h"

namespace RankRows {

Image& AddRow(Object& rows, std::string name, Vec2 size, Look look) {
  const Box box{0, 0, size.x, size.y};
  if (look == Look::Plain) return Theme::AddCard(rows, std::move(name), box);
  Image& row = AddImage(rows,
                        look == Look::First ? "community/row-first"
                        : look == Look::Own ? "community/row-own"
                                            : "community/row-ready",
                        box);
  row.object().name = std::move(name);
  return row;
}

void AddRank(Object& row, int rank) {
  const bool hasMedal = rank <= 3;
  if (hasMedal) Theme::AddIcon(row, fmt::format("community/medal-{}", rank), {50, 42}, 84);
  AddText(row, std::to_string(rank), {12, hasMedal ? 26.f : 19.f, 76, 48},
          hasMedal ? Theme::kTitle.Sized(32) : Theme::kTitle.Sized(36).Colored(Color::Hex(0x8E6FA8)));
}

void AddWaves(Widget& row, std::string waves, const TextStyle& style) {
  const Vec2 size = row.Size();
  Theme::AddIcon(row, "icons/pvp", {size.x - 156, size.y / 2 - 2}, 50);
  AddText(row, std::move(waves), {size.x - 128, 0, 108, size.y - 4}, style.Aligned(Align::Right));
}

void AddChip(Object& parent, std::string word, Color color, Box box) {
  Image& chip = AddImage(parent, "community/chip", box, color);
  chip.blocksPointer = false;
  AddText(chip, std::move(word), {6, -4, -6, box.h + 8}, TextStyle{.size = 24});
}

Image& AddOwnStrip(Object& parent, Vec2 size, int rank, const std::string& name, std::string caption) {
  Image& strip = Theme::AddSlab(parent, "My rank", Tone::Teal, {0, 0, size.x, size.y});
  AddText(strip, fmt::format("# {}", rank), {12, 0, 102, size.y - 8}, Theme::kLabel.Sized(36));
  AddText(strip, Shown(name), {214, 4, size.x - 400, 44}, Theme::kLabel.Sized(32).Aligned(Align::Left));
  AddText(strip, std::move(caption), {214, 44, size.x - 400, 32}, Theme::kCaption.Colored(Color::Hex(0xE2FBF2)));
  return strip;
}

std::string Shown(std::string_view typed) {
  std::string line(Utf8Prefix(typed, Boards::kLongestName));
  std::ranges::replace_if(line, [](unsigned char byte) { return byte < ' '; }, ' ');
  return line.empty() ? "Unknown" : line;
}

}  // namespace RankRows
