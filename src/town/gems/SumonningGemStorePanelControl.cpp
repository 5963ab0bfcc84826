#include "town/gems/SumonningGemStorePanelControl.h"

#include "app/Theme.h"
#include "app/debug/PlayerHistory.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/waves/T_WaveControl.h"
#include "collections/details/ExhibitPage.h"
#include "collections/lists/Exhibit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/units/DataSummonedUnit.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/units/PlayerUnitContainer.h"
#include "town/buildings/BuildingSkeletonController.h"
#include "town/gems/ParentStatsBase.h"

namespace {

const DataSummonedUnit& UnitOf(const SpawnGemData& gem) { return *gem.dataAbilitySummoned->dataPlayerSummoned; }

// The check of definitions has reported those that call nobody.
std::vector<SpawnGemData*> AllGems() {
  std::vector<SpawnGemData*> gems = Assets::LoadAll<SpawnGemData>(SpawnGemData::kFolder);
  std::erase_if(gems, [](const SpawnGemData* gem) { return !gem->dataAbilitySummoned || !gem->dataAbilitySummoned->dataPlayerSummoned; });
  return gems;
}

}  // namespace

void SumonningGemStorePanelControl::OnCreate() {
  Instance = this;
  mySummoner_ = &AddGemSummoner(object(), buildingSkeletonController->object());
  for (const SpawnGemData* gem : AllGems()) {
    gemDataList_[gem->id] = gem;
    wares_.push_back({.id = gem->id,
                      .looks = {gem->titleName.substr(gem->titleName.rfind(' ') + 1), ItemTier::A, gem->spriteIcon},
                      .price = Cost(gem->cost.costType, FormulaCurrency::RoundCurrency(gem->cost)),
                      .levelCap = Store().CAP_LEVEL_BUFF});
  }
}

void SumonningGemStorePanelControl::ListWares(ExhibitPage& page) const {
  for (const SpawnGemData* gem : AllGems()) page.AddNote(gem->spriteIcon, gem->titleName, gem->detail);
}

// They move up into the first slots.
void SumonningGemStorePanelControl::OnEquip() {
  for (const BuildingItemEquipContainer& record : std::vector(Records()))
    if (record.slot != kNotPlaced) EquipWithSlot(record.id, NextSlot());
}

std::optional<int> SumonningGemStorePanelControl::GemLevelFor(std::string_view unitID) const {
  for (const auto& [id, gem] : gemDataList_)
    if (UnitOf(*gem).unitID == unitID) return LevelOf(id);
  return std::nullopt;
}

Cost SumonningGemStorePanelControl::UpgradePrice(const std::string& /*id*/, int level) const {
  const UnitCost tenth{Store().costUpgrade.costType, Store().costUpgrade.cost, false};
  return FormulaCurrency::UpgradeCostMult(tenth, level, {});
}

void SumonningGemStorePanelControl::SwitchOn(const std::string& id, int level) { mySummoner_->AddGem(*gemDataList_.at(id), level); }

void SumonningGemStorePanelControl::SwitchOff(const std::string& id) { mySummoner_->RemoveGem(*gemDataList_.at(id)); }

void SumonningGemStorePanelControl::Report(Deed deed, const std::string& id) {
  const std::string& title = gemDataList_.at(id)->titleName;
  switch (deed) {
    case Deed::Purchase:
      Equip(id);
      return IfPresent(&QuestControl::CheckBuySummonGem);
    case Deed::Upgrade:
      return PlayerHistory::Note("Upgrade Gem: " + title);
    case Deed::Equip:
      PlayerActivityCount::AddActivity(Priority::Normal);
      return PlayerHistory::Note("Equip Gem: " + title);
    case Deed::UnEquip:
      return PlayerHistory::Note("UnEquip Gem: " + title);
  }
}

Exhibit SumonningGemStorePanelControl::ExhibitOf(const std::string& id) const {
  const SpawnGemData& gem = *gemDataList_.at(id);
  return Exhibit{.id = id, .name = gem.titleName, .description = gem.detail, .colours = UnitOf(gem).unitElement}.LookLike(UnitOf(gem));
}

void SumonningGemStorePanelControl::Describe(ExhibitPage& page, const std::string& id, int level) const {
  using ExtensionDescription::General;
  const SpawnGemData& gem = *gemDataList_.at(id);
  const DataTypeSkill skill = gem.dataAbilitySummoned->GetData();
  std::string words = fmt::format("Every {} s. It grows up every wave.", General(skill.coolDownBase));
  const auto more = std::ranges::find_if(gem.lvIncreaseSummoned, [level](int from) { return from > level; });
  if (more != gem.lvIncreaseSummoned.end()) words += fmt::format("\nOne more comes from level {}.", *more);
  const std::string special = ExtensionDescription::GetSpecialSkills(UnitOf(gem).dataAbilityUnits);
  if (!special.empty()) words += "\n" + special;
  const int amount = gem.dataAbilitySummoned->summonPerRound + gem.AmountMod(level);
  page.AddNote(gem.spriteIcon, fmt::format("Summon {} {}.", amount, UnitOf(gem).unitName), words);

  const DataTypeSummonUnit unit = BuildingSummonSkill::StatsAt(skill, T_WaveControl::instance->WaveCurrent() + level);
  Widget& facts = AddGroup(*page.notes, "Stats", {0, 0, PageLayout::kFactsWidth, 80});
  Theme::AddFact(facts, "Damage", "ui/mark-attack", {0, 0, 200, 80}).text =
      ExtensionNumberFormat::FormatValue(std::rint(unit.dynamicStats.unitDamage));
  Theme::AddFact(facts, "HP", "ui/mark-health", {210, 0, 200, 80}).text = ExtensionNumberFormat::FormatValue(unit.dynamicStats.unitHealth);
  Theme::AddFact(facts, "Speed", "ui/mark-speed", {420, 0, 200, 80}).text = General(UnitOf(gem).unitMoveSpeed);
}
