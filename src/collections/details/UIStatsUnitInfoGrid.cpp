#include "collections/details/UIStatsUnitInfoGrid.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/stats/UnitCalcStats.h"
#include "definitions/formulas/FormulaUnitStats.h"

UnitNumbers UnitNumbers::Of(const DataUnit& unit, const DatatypeUnit& record, int level) {
  const float power = FormulaUnitStats::PowerUnitOnLevel(static_cast<float>(level), record.unitType);
  const auto value = [&](ModifyStatsType type) {
    return Extension::Stats2ChanelToFloat(UnitCalcStats::SumCalcStatsBase(type, record, UnitTag::Player));
  };
  return {UnitCalcStats::CalcDamage(record, UnitTag::Player, unit.ratioStats, power),
          UnitCalcStats::CalcHP(record, UnitTag::Player, unit.ratioStats, power), value(ModifyStatsType::CriRate),
          value(ModifyStatsType::CriDMG), value(ModifyStatsType::Defense)};
}

float UnitNumbers::Damage() const { return std::ceil(Extension::Stats2ChanelToFloat(damage)); }

float UnitNumbers::Health() const { return std::ceil(Extension::Stats2ChanelToFloat(hp)); }

void UIStatsUnitInfoGrid::GetInfoStats(const DatatypeUnit& record, const UnitNumbers& numbers) {
  const auto amount = [](float value) { return ExtensionDescription::FixTextZeroValue(value, "N/A"); };
  const auto percent = [](float value) { return ExtensionDescription::FixTextZeroValue(value, "- ", "%"); };
  const std::array texts{"Division : " + EnumName(record.division),
                         "Base Damage : " + amount(numbers.Damage()),
                         "Increase Damage : " + percent(numbers.damage.mult * 100),
                         "Critical Rate : " + percent(numbers.critRate),
                         "Critical DMG : " + percent(numbers.critDamage),
                         "HP : " + amount(numbers.Health()),
                         "HP Increase: " + percent(numbers.hp.mult * 100),
                         "Defence : " + percent(numbers.defence)};
  for (size_t index = 0; index < lines.size(); ++index) lines[index]->text = texts[index];
}

UIStatsUnitInfoGrid& AddStatsGrid(Object& parent, Box box) {
  Layout& column = AddColumn(parent, "Stats", box);
  auto& grid = column.object().Add<UIStatsUnitInfoGrid>();
  const float height = box.h / static_cast<float>(grid.lines.size());
  for (Ref<Text>& line : grid.lines) line = &AddText(column, "", {0, 0, box.w, height}, Theme::kBody.Sized(28));
  return grid;
}
