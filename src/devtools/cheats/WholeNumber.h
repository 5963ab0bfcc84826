#pragma once

#include <charconv>
#include <concepts>
#include <optional>
#include <string_view>

// None unless all of the text is a number that fits.
template <std::integral Number = int>
std::optional<Number> WholeNumber(std::string_view text) {
  Number number = 0;
  const char* end = text.data() + text.size();
  const auto [stop, error] = std::from_chars(text.data(), end, number);
  return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}
