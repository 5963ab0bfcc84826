#include "definitions/units/DataSkeletonAnimation.h"

namespace {

struct Spelling {
  std::string_view tier;
  std::string_view unitClass;
};

// In the order of FormatSkin.
constexpr Spelling kSpellings[] = {{"tier ", " class "}, {"tier ", " class 0"}, {"tier 0", " class "}, {"tier 0", " class 0"},
                                   {"t", " c"},          {"t", " c0"},          {"t0", " c"},          {"t0", " c0"}};

std::string SkinName(FormatSkin format, UnitTier tier, UnitClass unitClass) {
  if (static_cast<size_t>(format) >= std::size(kSpellings)) return "default";
  const Spelling& spelling = kSpellings[static_cast<size_t>(format)];
  if (tier == UnitTier::I) return fmt::format("{}1", spelling.tier);
  return fmt::format("{}{}{}{}", spelling.tier, static_cast<int>(tier), spelling.unitClass, std::max(1, static_cast<int>(unitClass)));
}

}  // namespace

std::string DataSkeletonAnimation::SetSkinPattern(UnitTier tier, UnitClass unitClass) {
  std::string name = SkinName(formatSkin, tier, unitClass);
  if (skin != "default") skin = name;
  return name;
}
