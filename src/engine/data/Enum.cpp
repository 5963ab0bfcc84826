#include "engine/data/Enum.h"

#include <algorithm>
#include <cctype>
#include <charconv>
#include <ranges>
#include <stdexcept>

namespace {

std::string_view Trimmed(std::string_view text) {
  const size_t first = text.find_first_not_of(' ');
  return first == text.npos ? std::string_view() : text.substr(first, text.find_last_not_of(' ') - first + 1);
}

}  // namespace

EnumTable::EnumTable(std::string_view declaration) {
  int next = 0;
  for (const auto piece : std::views::split(declaration, ',')) {
    const std::string_view entry = Trimmed({piece.begin(), piece.end()});
    if (entry.empty()) continue;
    const size_t equals = entry.find('=');
    if (equals != entry.npos) {
      const std::string_view number = Trimmed(entry.substr(equals + 1));
      if (std::from_chars(number.data(), number.data() + number.size(), next).ptr != number.data() + number.size())
        throw std::logic_error(fmt::format("ENUM takes plain numbers only: {}", entry));
    }
    entries_.push_back({Trimmed(entry.substr(0, equals)), next++});
  }
}

std::string EnumTable::NameOf(int value) const {
  const auto found = std::ranges::find(entries_, value, &Entry::value);
  return found == entries_.end() ? std::to_string(value) : std::string(found->name);
}

std::optional<int> EnumTable::ValueOf(std::string_view name) const {
  const auto lower = [](unsigned char letter) { return std::tolower(letter); };
  for (const Entry& entry : entries_)
    if (std::ranges::equal(entry.name, name, {}, lower, lower)) return entry.value;
  return std::nullopt;
}
