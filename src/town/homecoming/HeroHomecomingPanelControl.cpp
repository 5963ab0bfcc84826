#include "town/homecoming/HeroHomecomingPanelControl.h"

#include "app/Theme.h"
#include "app/panels/UIPanelController.h"
#include "collections/details/ExhibitPage.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaRange.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"
#include "town/buildings/BuildingList.h"
#include "town/homecoming/DetailPanelHomecoming.h"

namespace {

using Record = FB_ContainerHeroHomecoming;

struct Track {
  ModifyStatsType stat;
  int Record::* level;
  float StatsGrowthPerLV::* growth;
  int LimitStatsLV::* cap;
  // The critical stats are percents themselves, so their bonus is added and not multiplied.
  bool isFlat;
};

constexpr Track kTracks[] = {
    {ModifyStatsType::Damage, &Record::DamageLV, &StatsGrowthPerLV::damage, &LimitStatsLV::damage, false},
    {ModifyStatsType::CriRate, &Record::CriChanceLV, &StatsGrowthPerLV::criChance, &LimitStatsLV::criChance, true},
    {ModifyStatsType::CriDMG, &Record::CriDamageLV, &StatsGrowthPerLV::criDamage, &LimitStatsLV::criDamage, true},
    {ModifyStatsType::Cooldown, &Record::CooldownLV, &StatsGrowthPerLV::cooldown, &LimitStatsLV::cooldown, false},
    {ModifyStatsType::SkillCost, &Record::CostLV, &StatsGrowthPerLV::costSkill, &LimitStatsLV::costSkill, false},
};

const Track* TrackOf(ModifyStatsType stat) {
  const Track* found = std::ranges::find(kTracks, stat, &Track::stat);
  return found == std::end(kTracks) ? nullptr : found;
}

std::vector<Record>& Records() { return SaveDataController::TemporarySave()->HeroHomecomingContainers; }

Record* RecordOf(std::string_view unitID) {
  const auto found = std::ranges::find(Records(), unitID, &Record::UnitID);
  return found == Records().end() ? nullptr : &*found;
}

}  // namespace

auto HeroHomecomingPanelControl::ProgressOf(std::string_view unitID, ModifyStatsType type) const -> Progress {
  const auto& inn = dynamic_cast<const DataHomecoming&>(*data);
  const Track& track = *TrackOf(type);
  const Record* record = RecordOf(unitID);
  const DataUnitTier* hero = DataUnitQuery::FindUnit(unitID, UnitType::Hero);
  const int cap = hero && !hero->CanUse(type) ? 0 : inn.limitStatsLV.*track.cap;
  const int level = record ? std::clamp(record->*track.level, 0, cap) : 0;
  return {level, cap, inn.statsGrowthPerLv.*track.growth,
          FormulaCurrency::UpgradeCostMult(inn.costUpgrade, level, FormulaRange::Instance().USE_FOR_HERO_HOMECOMING_COST_18)};
}

std::optional<Stats2Chanel> HeroHomecomingPanelControl::TryGetMyStatsHomecoming(std::string_view unitID, ModifyStatsType type) const {
  const Track* track = TrackOf(type);
  if (!track || !IsActive() || !SaveDataController::TemporarySave()) return std::nullopt;
  const float bonus = ProgressOf(unitID, type).Bonus();
  return track->isFlat ? Stats2Chanel(bonus, 0) : Stats2Chanel(0, bonus);
}

bool HeroHomecomingPanelControl::LevelUp(const std::string& unitID, ModifyStatsType type) {
  const Progress progress = ProgressOf(unitID, type);
  if (!IsActive() || progress.IsMax() || !progress.price.IsPayCost()) return false;
  if (!RecordOf(unitID)) Records().push_back({.UnitID = unitID});
  RecordOf(unitID)->*TrackOf(type)->level = progress.level + 1;
  return true;
}

void HeroHomecomingPanelControl::ListWares(ExhibitPage& page) const {
  const StatsGrowthPerLV& growth = dynamic_cast<const DataHomecoming&>(*data).statsGrowthPerLv;
  for (size_t index = 0; index < kTrackNames.size(); ++index) {
    const Track& track = kTracks[index];
    page.AddNote("items/stat-" + EnumName(track.stat), kTrackNames[index], fmt::format("Each level: {:+}%", growth.*track.growth));
  }
}

void HeroHomecomingPanelControl::OnUnEquip() { MenuListPanel::Get().CloseIfOpen(); }

void HeroHomecomingPanelControl::OpenPanel() {
  const HeroCollectorControl& row = *HeroCollectorControl::Instance;
  std::vector<const DataUnitTier*> heroes = row.FirstForms();
  DataUnitQuery::SortOrderNameDataUnitTier(heroes);
  PrepareBuildingList(*this, "Heroes Homecoming");
  for (const DataUnitTier* hero : heroes) CreateHeroButton(row.CurrentForm(*hero));
  MenuListPanel::Get().OpenPanel();
  if (!heroes.empty()) UIPanelController::Instance->panelHomecoming->Show(row.CurrentForm(*heroes.front()));
}

void HeroHomecomingPanelControl::CreateHeroButton(const DataUnitTier& hero) {
  UICardUnitMenuList& card =
      MenuListPanel::Get().CreateCard({.uniqueID = hero.unitID,
                                       .text = hero.unitName,
                                       .isUsed = HeroCollectorControl::Instance->CheckFamilyDeployed(hero) != nullptr,
                                       .buttonAction = [&hero] { UIPanelController::Instance->panelHomecoming->Show(hero); },
                                       .unitSkeletonAnimation = &hero});
  if (hero.CurrentLevel() <= 0) return card.myBtn()->SetImg(Theme::UnitCard(Tone::Grey));
  CardLooks::SetColours(card, hero.unitElement);
  CardLooks::AddTierStars(card, hero.unitTier);
  card.SetLevelText(fmt::format("Lv. {}", hero.CurrentLevel()));
}
