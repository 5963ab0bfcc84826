#pragma once

#include <string>
#include <string_view>

// Bytes that are not UTF-8 become the replacement character.
std::u32string DecodeUtf8(std::string_view text);

// The first `count` characters.
std::string_view Utf8Prefix(std::string_view text, size_t count);
