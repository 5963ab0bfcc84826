#pragma once

#include <fmt/format.h>

#include <optional>
#include <string>
#include <string_view>
#include <vector>

// An enumeration that knows its names, so that files can use them and messages can show them. At namespace scope; values, where given,
// are plain decimal numbers.
//
//   ENUM(Side, Player, Enemy = 5);
#define ENUM(Name, ...)                         \
  enum class Name { __VA_ARGS__ };              \
  inline const EnumTable& DescribeEnum(Name) {  \
    static const EnumTable table(#__VA_ARGS__); \
    return table;                               \
  }                                             \
  static_assert(true)

class EnumTable {
 public:
  struct Entry {
    std::string_view name;
    int value;
  };

  explicit EnumTable(std::string_view declaration);

  const std::vector<Entry>& Entries() const { return entries_; }
  std::string NameOf(int value) const;
  std::optional<int> ValueOf(std::string_view name) const;

 private:
  std::vector<Entry> entries_;
};

template <class E>
concept NamedEnum = std::is_enum_v<E> && requires(E value) { DescribeEnum(value); };

// The number, for a value without a name. Formatting with "{}" gives the same.
template <NamedEnum E>
std::string EnumName(E value) {
  return DescribeEnum(value).NameOf(static_cast<int>(value));
}

// By name, ignoring case.
template <NamedEnum E>
std::optional<E> ParseEnum(std::string_view name) {
  const std::optional<int> value = DescribeEnum(E{}).ValueOf(name);
  return value ? std::optional(static_cast<E>(*value)) : std::nullopt;
}

// In the order of the declaration.
template <NamedEnum E>
std::vector<E> EnumValues() {
  std::vector<E> values;
  for (const EnumTable::Entry& entry : DescribeEnum(E{}).Entries()) values.push_back(static_cast<E>(entry.value));
  return values;
}

template <NamedEnum E>
struct fmt::formatter<E> : fmt::formatter<std::string_view> {
  auto format(E value, fmt::format_context& context) const { return fmt::formatter<std::string_view>::format(EnumName(value), context); }
};
