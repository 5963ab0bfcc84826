#include "engine/draw/Utf8.h"

#include <bit>

namespace {

constexpr char32_t kReplacement = 0xFFFD;

char32_t TakeCharacter(std::string_view& text) {
  const auto first = static_cast<uint8_t>(text.front());
  text.remove_prefix(1);
  const int length = std::countl_one(first);
  if (length == 0) return first;
  if (length == 1 || length > 4) return kReplacement;
  char32_t character = first & (0x7F >> length);
  for (int i = 1; i < length; ++i) {
    if (text.empty() || (text.front() & 0xC0) != 0x80) return kReplacement;
    character = character << 6 | (text.front() & 0x3F);
    text.remove_prefix(1);
  }
  return character;
}

}  // namespace

std::u32string DecodeUtf8(std::string_view text) {
  std::u32string characters;
  while (!text.empty()) characters += TakeCharacter(text);
  return characters;
}

std::string_view Utf8Prefix(std::string_view text, size_t count) {
  std::string_view rest = text;
  for (; count > 0 && !rest.empty(); --count) TakeCharacter(rest);
  return text.substr(0, text.size() - rest.size());
}
