#include "app/texts/ExtensionDescription.h"

#include <array>
#include <cctype>
#include <cmath>

#include "app/helpers/ExtensionNumberFormat.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/buildings/ArrowData.h"
#include "definitions/items/ItemScriptable.h"
#include "definitions/stores/ReadItemData.h"
#include "definitions/units/DataSummonedUnit.h"
#include "engine/ui/Text.h"

namespace ExtensionDescription {
namespace {

// In the order of their enumerations.
constexpr std::array kStatNames{"",
                                "Damage",
                                "Critical Rate",
                                "Critical Damage",
                                "Health Point",
                                "Attack Range",
                                "Movement Speed",
                                "Defend",
                                "Skill power",
                                "Cooldown",
                                "Attack Speed",
                                "Skill Cost",
                                "EXP",
                                "Coin per Kill",
                                "Bonus Coin",
                                "Mana Regenaration",
                                "Game Speed",
                                "",
                                "Physical Attack",
                                "Fire Attack",
                                "Water Attack",
                                "Poison Attack",
                                "Light Attack",
                                "Thunder Attack",
                                "Mana Point",
                                "Add Normal Attack To Physical Element",
                                "Add Normal Attack To Fire Element",
                                "Add Normal Attack To Water Element",
                                "Add Normal Attack To Poison Element",
                                "Add Normal Attack To Light Element",
                                "Add Normal Attack To Thunder Element",
                                "Crystal Limit",
                                "Crystal Chance"};
constexpr std::array kGroupNames{"Self",        "All Unit",     "All Unit in Team", "Castle",         "Town Archers",
                                 "Heroes",      "Towers",       "Summoned units",   "Leader",         "Fire Units",
                                 "Water Units", "Poison Units", "Light Units",      "Physical Units", "Thunder Units"};
constexpr std::array kTokens{"", "MP", "Crystal", "C", "SP", "EXP"};

std::string_view NameIn(std::span<const char* const> names, auto value) {
  const auto index = static_cast<size_t>(value);
  return index < names.size() ? names[index] : "";
}

std::string Starred(const std::string& detail) { return detail.empty() || detail == "-" ? "" : "* " + detail; }

bool LastsTheBattle(float seconds) { return seconds <= 0 || seconds >= CooldownOrDurationCap; }

std::string CooldownLine(const DataTypeSkill& skill, float seconds) {
  if (skill.coolDownBase <= 0) return {};
  if (skill.coolDownBase >= CooldownOrDurationCap) return "Use once time on battle start\n";
  return fmt::format("Cooldown: {} Sec.\n", ExtensionNumberFormat::FormatGrouped(seconds));
}

std::string BuffLines(const DataTypeSkill& skill, float seconds) {
  const DataTypeBuff& buff = skill.dataTypeBuffAndDebuff;
  const ContainerValueOperate& change = buff.ValueOperate;
  std::string text;
  if (change.flat != 0) text += fmt::format("{} {}{} \n", change.statName(), change.flat > 0 ? "+" : "", General(change.flat));
  if (change.mult != 0) text += fmt::format("{} {}% \n", change.statName(), General(change.mult));
  const Division division = buff.divisionGroups.empty() ? Division::All : buff.divisionGroups.front();
  text += fmt::format("Target Group: {}\nDivision Group: {}\n", EnumName(buff.buffTargetGroup), EnumName(division));
  if (skill.abilityType != AbilityType::ActiveAbility) return text;
  const float lifetime = buff.Lifetime();
  text += lifetime < CooldownOrDurationCap ? fmt::format("Duration: {} Sec.\n", General(lifetime)) : "Duration until battle end \n";
  return text + CooldownLine(skill, seconds);
}

std::string SummonLines(const DataTypeSkill& skill, float seconds) {
  const DataTypeSummonSkill& summon = skill.dataTypeSummonSkill;
  return fmt::format("Summon : {}\nSummon {} unit with {} % stats of summoner stats.\nLimit Summon: {}\n{}",
                     summon.dataSummoned ? summon.dataSummoned->unitName : "", summon.summonPerRoundBase,
                     General(skill.percentSkillDamageBase), summon.maxSummonBase, CooldownLine(skill, seconds));
}

std::string DamageLines(const DataTypeSkill& skill, int damage, float seconds) {
  const std::string pace = skill.abilityType == AbilityType::NormalAttack
                               ? fmt::format("Attack Speed: {} /Sec.\n", FixTextZeroValue(1 / seconds))
                               : CooldownLine(skill, seconds);
  return fmt::format("Damage {} % of base Damage.\nDamage: {}\n{}", General(skill.percentSkillDamageBase), damage, pace);
}

std::string InCapitals(std::string text) {
  for (char& letter : text) letter = static_cast<char>(std::toupper(static_cast<unsigned char>(letter)));
  return text;
}

bool IsGiven(const std::string& text) { return !text.empty() && text != "-"; }

}  // namespace

void SetStringTextUI(Text* text, std::string_view message) {
  if (text) text->text = message;
}

std::string_view GetDescriptionFromModType(ModifyStatsType modifyStatsType) { return NameIn(kStatNames, modifyStatsType); }

std::string_view GetDescriptionAffected(BuffTargetGroup affected) { return NameIn(kGroupNames, affected); }

std::string GetElementText(Elements element) { return fmt::format("[{}]", EnumName(element)); }

std::string General(float value) {
  if (value == 0 || !std::isfinite(value)) return "0";
  const int wholeDigits = 1 + static_cast<int>(std::floor(std::log10(std::abs(double{value}))));
  std::string text = ExtensionNumberFormat::FormatGrouped(value, std::max(0, 7 - wholeDigits));
  std::erase(text, ',');
  return text;
}

std::string FixTextZeroValue(float value, std::string_view zeroText, std::string_view add) {
  return (value == 0 ? std::string(zeroText) : ExtensionNumberFormat::FormatGrouped(value, 2)).append(add);
}

std::string_view UnitToken(CostType costType) { return NameIn(kTokens, costType); }

std::string GetUnitToken(CostType costType, int value) {
  return fmt::format("{} {}", ExtensionNumberFormat::FormatValue(value), UnitToken(costType));
}

std::string GetUnitToken(const UnitCost& price, int costOverride, bool isUnit) {
  const int amount = costOverride != 0 ? costOverride : price.cost;
  return isUnit ? GetUnitToken(price.costType, amount) : ExtensionNumberFormat::FormatValue(amount);
}

std::string_view GetPrefixValue(float value) { return value < 0 ? "Decrease" : "Increase"; }

std::string_view GetDescriptionPrefix(float value, BuffType buffType, float valueNext) {
  const float sign = value != 0 ? value : valueNext;
  return buffType == BuffType::ModElementDamage || sign == 0 ? "" : GetPrefixValue(sign);
}

std::string GetDescriptionUnitValue(const ContainerValueOperate& operate) {
  if (operate.mult != 0) return fmt::format(" {} % ", FixTextZeroValue(operate.mult));
  if (operate.flat != 0) return (operate.flat > 0 ? " + " : "   ") + FixTextZeroValue(operate.flat);
  return " ";
}

std::string GetNormalBuffDescription(const DataTypeBuff& buff) {
  const ContainerValueOperate& change = buff.ValueOperate;
  const std::string target = buff.buffType() == BuffType::System ? "" : fmt::format(" on {}", GetDescriptionAffected(buff.buffTargetGroup));
  return fmt::format("{} {}{}{}", GetDescriptionPrefix(GetValueBuff(change), buff.buffType()),
                     GetDescriptionFromModType(change.modifyStatsType), target, GetDescriptionUnitValue(change));
}

std::string GetDescription(const DataTypeBuff& buff) {
  const float value = GetValueBuff(buff.ValueOperate);
  return fmt::format("{} {} {}%", GetPrefixValue(value), buff.ValueOperate.statName(), General(value));
}

std::string GetDescription(const PermanentAbility& buff) {
  const float value = GetValueBuff(buff);
  return fmt::format("{} {} of {} {}%", GetPrefixValue(value), buff.statName(), EnumName(buff.group), General(value));
}

std::string GetAbilityDescription(const DataAbility& dataAbility) { return Starred(dataAbility.detail); }

std::string GetEnemyDetail(const DataUnit& data) { return Starred(data.unitDetail); }

std::string GetSkillRange(float skillRange) {
  if (skillRange <= 0 || skillRange > 50) return {};
  const char* reach = skillRange > 18   ? "Far"
                      : skillRange > 15 ? "Quite Far"
                      : skillRange > 9  ? "Moderate"
                      : skillRange > 4  ? "Quite Near"
                                        : "Near";
  return fmt::format("Ability Range : {}\n", reach);
}

std::string GetAbilityDetail(const DataAbility& dataAbility, int damage, int cost, float seconds) {
  const DataTypeSkill skill = dataAbility.GetData();
  std::string text = fmt::format("Ability Type: {}\n{}", EnumName(skill.abilityType), GetSkillRange(skill.skillRange));
  if (skill.skillType == SkillType::Buff) text += BuffLines(skill, seconds);
  if (skill.skillType == SkillType::Summon) text += SummonLines(skill, seconds);
  if (skill.skillType == SkillType::Damage) text += DamageLines(skill, damage, seconds);
  if (skill.costBase != 0) text += fmt::format("Cost: {} {}", cost, EnumName(skill.costType));
  return text;
}

std::string GetSpecialSkill(const DataAbility* ability) {
  if (!ability) return {};
  const DataTypeSkill skill = ability->GetData();
  const TargetSkill& targets = ability->targetSkill;
  std::string tags;
  if (targets.CheckTargetCastleOnGroundFirst() || targets.CheckTargetCastleOnSkyFirst()) tags += "[ATTACK CASTLE FIRST] ";
  if (skill.percentSkillDamageBase > 150) tags += "[STRONG DAMAGE] ";
  if (skill.bulletSet.amountTargets >= 3) tags += "[ATTACK AOE] ";
  if (skill.skillType == SkillType::Damage && skill.skillRange > 10) tags += "[RANGE ATTACK] ";
  for (const DataTypeProc& effect : skill.listDataProc) {
    if (effect.proc != ProcAttack::None) tags += fmt::format("[{}] ", InCapitals(EnumName(effect.proc)));
  }
  return tags;
}

std::string GetSpecialSkills(std::span<const DataAbility* const> dataAbilities) {
  std::string tags;
  for (const DataAbility* ability : dataAbilities) tags += GetSpecialSkill(ability);
  return tags.empty() ? tags : "Special : " + tags;
}

std::string GetDetailFlag(const DataAbility& dataAbility) {
  const DataTypeSkill skill = dataAbility.GetData();
  if (skill.skillType != SkillType::Buff) return fmt::format("Cooldown : {} S\n{}\n", General(skill.coolDownBase), dataAbility.detail);

  const DataTypeBuff& buff = skill.dataTypeBuffAndDebuff;
  const float lifetime = buff.Lifetime();
  const auto span = [](float seconds) { return LastsTheBattle(seconds) ? "Until the end of the battle" : General(seconds) + " S"; };
  const std::string times = LastsTheBattle(skill.coolDownBase) && LastsTheBattle(lifetime)
                                ? "Ability affected on battle start \n"
                                : fmt::format("Cooldown : {}\nDuration : {}\n", span(skill.coolDownBase), span(lifetime));
  return fmt::format("{}\n{}{}\n", GetNormalBuffDescription(buff), times, dataAbility.detail);
}

std::string ArrowEffect(const ArrowData& arrow) {
  return IsGiven(arrow.value) ? fmt::format("{} {}", arrow.description, arrow.value) : arrow.description;
}

std::string DetailArrowLab(const ArrowData& arrow) {
  return fmt::format("ChangeElement: {}\nDescription: {}\nPossibility: {} %\n{}", arrow.chainElement, ArrowEffect(arrow),
                     General(arrow.possibility), IsGiven(arrow.duration) ? fmt::format("Duration: {}\n", arrow.duration) : "");
}

std::string GetDetailItem(const DataTypeItem& item) {
  if (item.itemType == ItemType::Material) return item.itemName + " use for craft new item ";
  if (item.itemType != ItemType::Consumable) return " - No Data - ";
  const ConsumeScriptable* chest = ReadItemData::Instance().GetConsumeLootBox(item.itemTier);
  if (!chest) return " - No Data - ";
  const auto [lowest, highest] = chest->Tiers();
  return fmt::format("{} can get random  {} - {} ", item.itemName, EnumName(highest), EnumName(lowest));
}

}  // namespace ExtensionDescription
