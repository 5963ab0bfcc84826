#include "app/helpers/ExtensionNumberFormat.h"

#include <fmt/format.h>

#include <cmath>
#include <string_view>

namespace ExtensionNumberFormat {
namespace {

struct Bracket {
  float size;
  std::string_view suffix;
};
constexpr Bracket kBrackets[] = {{1e18f, "Qi"}, {1e15f, "Qa"}, {1e12f, "T"}, {1e9f, "B"}, {1e6f, "M"}, {1e3f, "K"}};

// As a float this is a hair above 1.1, which keeps 1,100 unabbreviated.
constexpr float kAbbreviateFrom = 1.1f;

}  // namespace

std::string FormatGrouped(double value, int decimals) {
  if (!std::isfinite(value)) return "0";
  const double scale = std::pow(10.0, decimals);
  const double rounded = std::round(std::abs(value) * scale) / scale;
  std::string text = fmt::format("{:.{}f}", rounded, decimals);

  const size_t wholeDigits = decimals > 0 ? text.find('.') : text.size();
  while (text.size() > wholeDigits && (text.back() == '0' || text.back() == '.')) text.pop_back();
  for (size_t at = wholeDigits; at > 3; at -= 3) text.insert(at - 3, 1, ',');
  return value < 0 && rounded > 0 ? "-" + text : text;
}

std::string FormatValueCore(double value) {
  for (const auto& [size, suffix] : kBrackets) {
    if (value / size >= kAbbreviateFrom) return FormatGrouped(value / size).append(suffix);
  }
  return FormatGrouped(value);
}

std::string FormatTimeValue(int minutes) {
  return minutes <= 60 ? fmt::format("{}m", minutes) : fmt::format("{:.7g}h", static_cast<float>(minutes) / 60);
}

}  // namespace ExtensionNumberFormat
