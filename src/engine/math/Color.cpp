#include "engine/math/Color.h"

#include <fmt/format.h>

#include <charconv>
#include <cmath>

#include "engine/math/Numbers.h"

std::optional<Color> Color::Parse(std::string_view text) {
  if (text.starts_with('#')) text.remove_prefix(1);
  if (text.size() != 6 && text.size() != 8) return std::nullopt;
  uint32_t digits = 0;
  const char* end = text.data() + text.size();
  if (std::from_chars(text.data(), end, digits, 16).ptr != end) return std::nullopt;
  return text.size() == 6 ? Hex(digits) : Hex(digits >> 8, (digits & 0xFF) / 255.f);
}

std::string Color::ToText() const {
  const auto byte = [](float channel) { return Saturate<int>(std::round(Clamp01(channel) * 255)); };
  const std::string rgb = fmt::format("#{:02X}{:02X}{:02X}", byte(r), byte(g), byte(b));
  return a >= 1 ? rgb : fmt::format("{}{:02X}", rgb, byte(a));
}
