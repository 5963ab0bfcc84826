#pragma once

#include <concepts>
#include <cstdint>
#include <string>

// Amounts as the player reads them. The marks are the same in every language: a comma between thousands, a point before decimals.
namespace ExtensionNumberFormat {

// "1,100", "1.2M", "12.3". A suffix is used only from just above 1.1 of its bracket, so 999,999 reads "1,000K".
std::string FormatValueCore(double value);

template <class Number>
  requires std::integral<Number> || std::floating_point<Number>
std::string FormatValue(Number value) {
  return FormatValueCore(static_cast<double>(value));
}

// The whole number with its thousands grouped and at most `decimals` decimals: "1,234,567.8".
std::string FormatGrouped(double value, int decimals = 1);

// Minutes as "45m" or "1.5h".
std::string FormatTimeValue(int minutes);

}  // namespace ExtensionNumberFormat
