#pragma once

#include <cstdint>
#include <string>
#include <string_view>

namespace cloud {

// Hexadecimal digits that nobody can guess, for ids and tokens.
std::string RandomId(int digits);
// In hexadecimal digits.
std::string Sha256(std::string_view text);
// Tells damage, not forgery. Give the sum of what came before to go on from it.
std::int64_t Checksum(std::string_view bytes, std::int64_t before = 0);

// Both take a fifth of a second and 64 MB, on purpose.
std::string HashPassword(const std::string& password);
bool IsPassword(const std::string& password, const std::string& hash);

}  // namespace cloud
