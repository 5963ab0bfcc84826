#include "devtools/rooms/ConvertDamageData.h"

#include <algorithm>

#include "battle/damage/DamageData.h"

std::string ConvertDamageData::EncryptDamageBlockData(const DamageData& damageblock) {
  return fmt::format("{},{},{},{}", damageblock.damage_value, damageblock.damage_element, damageblock.name_owner, damageblock.owner_tag);
}

std::vector<std::string> SplitAtAny(std::string_view text, std::string_view separators) {
  std::vector<std::string> pieces;
  for (size_t start = 0; start < text.size();) {
    const size_t end = std::min(text.find_first_of(separators, start), text.size());
    if (end > start) pieces.emplace_back(text.substr(start, end - start));
    start = end + 1;
  }
  return pieces;
}
