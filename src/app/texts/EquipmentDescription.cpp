#include <fmt/format.h>

#include "app/texts/ExtensionDescription.h"
#include "definitions/items/DataTypeEquipment.h"

namespace ExtensionDescription {
namespace {

std::string DetailStat(const ContainerValueOperate& stat) {
  const bool isCritical = stat.modifyStatsType == ModifyStatsType::CriRate || stat.modifyStatsType == ModifyStatsType::CriDMG;
  const std::string flat = isCritical ? General(stat.flat) + " %" : stat.flat != 0 ? General(stat.flat) : "";
  const std::string mult = stat.mult != 0 ? General(stat.mult) + " %" : "";
  return fmt::format("{} : {} {} \n", GetDescriptionFromModType(stat.modifyStatsType), flat, mult);
}

std::string DetailEffect(const ItemAbility& ability) {
  const std::string power = General(ability.abilityPower), time = General(ability.abilityTime);
  switch (ability.proc) {
    case ProcAttack::Slow:
      return fmt::format(" {} % [{}s]", power, time);
    case ProcAttack::Stun:
    case ProcAttack::Blind:
    case ProcAttack::Freeze:
      return fmt::format(" {}s", time);
    case ProcAttack::Charm:
    case ProcAttack::Burn:
    case ProcAttack::Poison:
    case ProcAttack::MeltArmor:
      return fmt::format(" power {} % [{}s]", power, time);
    case ProcAttack::ManaDrain:
    case ProcAttack::HealthDrain:
      return fmt::format(" power {} %, once for each foe", power);
    case ProcAttack::ChainLightning:
      return fmt::format(" {} target", power);
    default:
      return "";
  }
}

}  // namespace

std::string GetDetailItem(const DataTypeEquipment& equipment) {
  std::string text = fmt::format("Type: {} [{}]\n", EnumName(equipment.equipmentType), EnumName(equipment.division));
  for (const ContainerValueOperate& stat : equipment.maxStats) text += DetailStat(stat);
  return equipment.itemAbility ? text + DetailAbilityItem(*equipment.itemAbility) : text;
}

std::string DetailAbilityItem(const ItemAbility& itemAbility) {
  switch (itemAbility.abilityItem) {
    case ItemAbilityName::Cooldown:
      return fmt::format("Ability : Decrease cooldown skill {}s", General(-itemAbility.abilityPower));
    case ItemAbilityName::Proc:
      if (itemAbility.proc == ProcAttack::None) return "";
      return fmt::format("Ability : {} effect on attack{}", EnumName(itemAbility.proc), DetailEffect(itemAbility));
    case ItemAbilityName::DoubleAttack:
      return "Ability : Double attack";
    case ItemAbilityName::DoubleCast:
      return "Ability : Double cast of skills that hit";
    case ItemAbilityName::SummonedPerRound:
      return fmt::format("Ability : Add summoned per round +{} Unit", General(itemAbility.abilityPower));
    default:
      return "";
  }
}

}  // namespace ExtensionDescription
