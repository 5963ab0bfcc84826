#pragma once

#include <string>
#include <string_view>
#include <vector>

struct DamageData;

// Without empty pieces.
std::vector<std::string> SplitAtAny(std::string_view text, std::string_view separators);

// A hit as the text of a remote call: "120,Fire,Archer,Player". Nothing is escaped, so an owner's name must be one word.
namespace ConvertDamageData {

std::string EncryptDamageBlockData(const DamageData& damageblock);
inline std::vector<std::string> DecryptDamageBlockData(std::string_view data) { return SplitAtAny(data, ",| "); }

}  // namespace ConvertDamageData
