/*
 * Helpers that lay out the parts of a result card. AddAmountLine formats its share through Share
 * and Percent, so equal amounts read alike on each card that uses it.
 */
#include "collections/results/ResultPieces.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/lists/Exhibit.h"

namespace ResultPieces {

float Share(int64_t part, int64_t whole) { return whole == 0 ? 0 : static_cast<float>(part) / static_cast<float>(whole); }

// `share` is a fraction, not a percentage: 1 of 3 comes in as 0.333 and leaves as "33.3%".
std::string Percent(float share) { return fmt::format("{:.1f}%", share * 100); }

void AddPortrait(Object& card, Box box, const Exhibit& looks, bool isAlive) {
  // The tile's picture is picked by the name of the colours, so a renamed value needs a picture to
  // match.
  Image& tile = AddImage(card, "collection/tile-" + EnumName(looks.colours), box);
  // The margin grows with the tile: a height of 96 gives 96 / 16 + 2 = 8 on each side.
  looks.ShowOn(AddSkeletonIcon(tile, Box::Fill(box.h / 16 + 2)), isAlive);
}

void AddAmountLine(Object& card, Box box, std::string head, int64_t value, int64_t whole, const TextStyle& style) {
  constexpr float kAmountWidth = 190, kShareWidth = 120;
  Widget& line = AddGroup(card, head + " line", box);
  // Measured on the finished group, since a caller may pass a box width such as -24, which would
  // put the amount at -24 - 190 - 120 = -334.
  const float amountLeft = line.Size().x - kAmountWidth - kShareWidth;
  const TextStyle plain = style.With(&TextStyle::wrap, false);
  AddText(line, std::move(head), {0, 0, amountLeft, 0}, plain.Aligned(Align::Left));
  AddText(line, ExtensionNumberFormat::FormatGrouped(static_cast<double>(value)), {amountLeft, 0, kAmountWidth, 0},
          plain.Aligned(Align::Right));
  AddText(line, Percent(Share(value, whole)), {amountLeft + kAmountWidth, 0, kShareWidth, 0}, plain.Aligned(Align::Right));
}

}  // namespace ResultPieces
