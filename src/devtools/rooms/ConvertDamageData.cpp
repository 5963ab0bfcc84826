#include "devtools/rooms/ConvertDamageData.h"

#include <algorithm>

#include "battle/damage/DamageData.h"

std::string ConvertDamageData::EncryptDamageBlockData(const DamageData& damageblock) {
  return fmt::format("{},{},{},{}", damageblock.damage_value, damageblock.damage_element, damageblock.name_owner, damageblock.owner_tag);
}

std::vector<std::string> ConvertDamageData::DecryptDamageBlockData(std::string_view data) {
  std::vector<std::string> pieces;
  for (size_t start = 0; start < data.size();) {
    const size_t end = std::min(data.find_first_of(",| ", start), data.size());
    if (end > start) pieces.emplace_back(data.substr(start, end - start));
    start = end + 1;
  }
  return pieces;
}
