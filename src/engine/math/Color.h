#pragma once

#include <cstdint>
#include <optional>
#include <string>
#include <string_view>

// Channels from 0 to 1; white unless told otherwise.
struct Color {
  float r = 1;
  float g = 1;
  float b = 1;
  float a = 1;

  static constexpr Color Hex(uint32_t rgb, float alpha = 1) {
    return {(rgb >> 16 & 0xFF) / 255.f, (rgb >> 8 & 0xFF) / 255.f, (rgb & 0xFF) / 255.f, alpha};
  }

  // "#RRGGBB" or "#RRGGBBAA", with or without the "#".
  static std::optional<Color> Parse(std::string_view text);
  // "#RRGGBB", with "AA" added unless the colour is opaque.
  std::string ToText() const;

  constexpr Color WithAlpha(float alpha) const { return {r, g, b, alpha}; }
  constexpr bool operator==(const Color&) const = default;
  constexpr Color operator+(Color c) const { return {r + c.r, g + c.g, b + c.b, a + c.a}; }
  constexpr Color operator*(Color c) const { return {r * c.r, g * c.g, b * c.b, a * c.a}; }
  constexpr Color operator*(float k) const { return {r * k, g * k, b * k, a * k}; }
};
