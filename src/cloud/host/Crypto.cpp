#include "cloud/host/Crypto.h"

#include <fmt/ranges.h>
#include <sodium.h>

#include <array>
#include <stdexcept>
#include <vector>

namespace cloud {
namespace {

void Prepare() {
  static const bool isReady = sodium_init() >= 0;
  if (!isReady) throw std::runtime_error("the system has no source of random numbers");
}

const unsigned char* BytesOf(std::string_view text) { return reinterpret_cast<const unsigned char*>(text.data()); }

template <class Bytes>
std::string InHex(const Bytes& bytes) {
  return fmt::format("{:02x}", fmt::join(bytes, ""));
}

}  // namespace

std::string RandomId(int digits) {
  Prepare();
  std::vector<unsigned char> bytes((digits + 1) / 2);
  randombytes_buf(bytes.data(), bytes.size());
  return InHex(bytes).substr(0, digits);
}

std::string Sha256(std::string_view text) {
  std::array<unsigned char, crypto_hash_sha256_BYTES> hash{};
  crypto_hash_sha256(hash.data(), BytesOf(text), text.size());
  return InHex(hash);
}

std::int64_t Checksum(std::string_view bytes, std::int64_t before) {
  std::array<unsigned char, crypto_shorthash_KEYBYTES> key{};
  std::array<unsigned char, crypto_shorthash_BYTES> hash{};
  for (size_t i = 0; i < sizeof before; ++i) key[i] = static_cast<unsigned char>(before >> (8 * i));
  crypto_shorthash(hash.data(), BytesOf(bytes), bytes.size(), key.data());
  std::uint64_t sum = 0;
  for (const unsigned char byte : hash) sum = sum << 8 | byte;
  return static_cast<std::int64_t>(sum);
}

std::string HashPassword(const std::string& password) {
  Prepare();
  char hash[crypto_pwhash_STRBYTES];
  if (crypto_pwhash_str(hash, password.data(), password.size(), crypto_pwhash_OPSLIMIT_INTERACTIVE, crypto_pwhash_MEMLIMIT_INTERACTIVE) !=
      0)
    throw std::runtime_error("the server is out of memory");
  return hash;
}

bool IsPassword(const std::string& password, const std::string& hash) {
  Prepare();
  if (hash.empty()) HashPassword(password);  // Or a quicker answer would tell that there is no such account.
  return !hash.empty() && crypto_pwhash_str_verify(hash.c_str(), password.data(), password.size()) == 0;
}

}  // namespace cloud
