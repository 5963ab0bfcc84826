#include "town/buffs/UIShoowBuffBuilding.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/texts/ExtensionDescription.h"
#include "town/buffs/PermanentStatsCollect.h"

void UIShoowBuffBuilding::OpenPanel() {
  Extension::ClearCards(lines->content->object());
  for (const std::string& line : WriteBuffBuildingShow(PermanentStatsCollect::Instance->GetAllPermanentBuffs()))
    AddText(Theme::AddCard(*lines->content, "Line", {0, 0, 660, 56}), line, {20, 0, -12, 0}, Theme::kHeading.Sized(26));
  UIPanelBase::OpenPanel();
}

std::vector<std::string> UIShoowBuffBuilding::WriteBuffBuildingShow(const std::vector<DataTypeBuff>& buffs) {
  using ExtensionDescription::General;
  std::vector<std::string> written;
  for (const DataTypeBuff& buff : buffs) {
    const ContainerValueOperate& change = buff.ValueOperate;
    const std::string group = buff.buffTargetGroup >= BuffTargetGroup::TownArcher ? fmt::format("[{}]", buff.buffTargetGroup) : "";
    const std::string mult = change.mult != 0 ? General(change.mult) + " %" : "";
    const std::string flat = change.modifyStatsType == ModifyStatsType::CriRate ? General(change.flat) + " %" : "+ " + General(change.flat);
    written.push_back(fmt::format("{} {} :  {} {}", change.statName(), group, mult, change.flat != 0 ? flat : ""));
  }
  std::ranges::sort(written);
  return written;
}

void AddBuffOverview(Object& canvas, Object& buffPanel) {
  auto [panel, window] = Theme::AddWindow<UIShoowBuffBuilding>(canvas, "Buff overview", {780, 800});
  Theme::AddWell(window, "Shelf", {44, 64, 692, 690});
  panel.lines = &Theme::AddList(window, "Lines", {44, 64, 692, 690}, Flow::Column, {0, 8});
  Theme::AddButton(buffPanel, "Numbers", Tone::Violet, {560, -26, 180, 54, Anchor::Top}).SetBTNAction([&panel = panel] {
    panel.OpenPanel();
  });
}
