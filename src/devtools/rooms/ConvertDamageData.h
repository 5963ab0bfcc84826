#pragma once

#include <string>
#include <string_view>
#include <vector>

struct DamageData;

// A hit as the text of a remote call: "120,Fire,Archer,Player". Nothing is escaped, so an owner's name must be one word.
namespace ConvertDamageData {

std::string EncryptDamageBlockData(const DamageData& damageblock);
// Splits at commas, bars and blanks, and leaves out empty pieces.
std::vector<std::string> DecryptDamageBlockData(std::string_view data);

}  // namespace ConvertDamageData
