#pragma once

#include <span>
#include <string>
#include <string_view>

#include "definitions/types/ContainerValueOperate.h"
#include "definitions/types/Cost.h"

class ArrowData;
class DataAbility;
class DataUnit;
class Text;
struct DataTypeBuff;
struct DataTypeEquipment;
struct DataTypeItem;
struct ItemAbility;

// Turns stats, abilities, items and prices into the English texts of the detail screens. What has no name gives the empty text, and
// numbers are written the same way on every device.
namespace ExtensionDescription {

// A label that is missing is skipped.
void SetStringTextUI(Text* text, std::string_view message);

// --- Names and numbers

std::string_view GetDescriptionFromModType(ModifyStatsType modifyStatsType);
std::string_view GetDescriptionAffected(BuffTargetGroup affected);
std::string GetElementText(Elements element);

// To seven digits, as short as it can be, and never with an exponent: "1.5", "10".
std::string General(float value);
// Grouped, with as many of two decimals as it needs.
std::string FixTextZeroValue(float value, std::string_view zeroText = {}, std::string_view add = {});

// --- Prices

std::string_view UnitToken(CostType costType);
// "1.5K C"
std::string GetUnitToken(CostType costType, int value);
// Without `isUnit` it is the amount alone.
std::string GetUnitToken(const UnitCost& price, int costOverride = 0, bool isUnit = true);
inline std::string GetUnitToken(const Cost& price, int costOverride = 0, bool isUnit = true) {
  return GetUnitToken(UnitCost{price.costType, price.cost}, costOverride, isUnit);
}

// --- Buffs

std::string_view GetPrefixValue(float value);
// A value of 0 borrows the sign of the next level's.
std::string_view GetDescriptionPrefix(float value, BuffType buffType, float valueNext = 0);
// The percent, or without one the flat amount.
inline float GetValueBuff(const ContainerValueOperate& change) { return change.mult != 0 ? change.mult : change.flat; }
std::string GetDescriptionUnitValue(const ContainerValueOperate& operate);
// "Increase Damage on Heroes 10 % "
std::string GetNormalBuffDescription(const DataTypeBuff& buff);
// For buildings and guild powers, and for banners.
std::string GetDescription(const DataTypeBuff& buff);
std::string GetDescription(const PermanentAbility& buff);

// --- Abilities

// The designer's own line about it, if there is one.
std::string GetAbilityDescription(const DataAbility& dataAbility);
std::string GetEnemyDetail(const DataUnit& data);
std::string GetSkillRange(float skillRange);
// All its numbers, a line each. Its owner's training and gear are in the damage of a hit, the cost of a cast and the seconds between two.
std::string GetAbilityDetail(const DataAbility& dataAbility, int damage, int cost, float seconds);
// Warnings about an enemy's abilities: "[STRONG DAMAGE] [STUN] ".
std::string GetSpecialSkill(const DataAbility* ability);
std::string GetSpecialSkills(std::span<const DataAbility* const> dataAbilities);
std::string GetDetailFlag(const DataAbility& dataAbility);
// "Slows the target by 30 %"
std::string ArrowEffect(const ArrowData& arrow);
std::string DetailArrowLab(const ArrowData& arrow);

// --- Items

std::string GetDetailItem(const DataTypeItem& item);
// Its kind, its stats and its ability, a line each.
std::string GetDetailItem(const DataTypeEquipment& equipment);
std::string DetailAbilityItem(const ItemAbility& itemAbility);

}  // namespace ExtensionDescription
