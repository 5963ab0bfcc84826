#pragma once

#include <cstdint>
#include <string>
#include <string_view>

// The small settings of this device. A written value survives a killed game.
class Preferences {
 public:
  static int GetInt(std::string_view key, int fallback = 0);
  static int64_t GetLong(std::string_view key, int64_t fallback = 0);
  static float GetFloat(std::string_view key, float fallback = 0);
  static std::string GetString(std::string_view key, std::string fallback = {});

  static void SetInt(std::string_view key, int value);
  static void SetLong(std::string_view key, int64_t value);
  static void SetFloat(std::string_view key, float value);
  static void SetString(std::string_view key, std::string_view value);

  static bool Has(std::string_view key);
  static void Remove(std::string_view key);
  static void Clear();
};
