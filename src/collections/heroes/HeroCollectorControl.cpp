#include "collections/heroes/HeroCollectorControl.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "collections/details/HeroDetailPanel.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "community/guild/GuildChampion.h"
#include "community/guild/screens/ChampionCards.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/units/DataUnitQuery.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "live/QuestControl.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"

namespace {

// She copies a neighbour, and the special place has none.
constexpr std::string_view kDoppelganger = "h043";

}  // namespace

void HeroCollectorControl::OnCreate() {
  TierUnitCollector::OnCreate();
  Instance = this;
  AddUnitSlot(SlotType::Spacial);
}

std::span<const int> HeroCollectorControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_HERO; }

std::span<const int> HeroCollectorControl::UnlockTiers() const { return DataUnitUnlock::UNLOCK_TIER_HERO; }

std::vector<const DataUnitTier*> HeroCollectorControl::FirstForms() const {
  const auto forms = DataUnitQuery::GetUnitWithTier(ReadDataAllHeroStore::Instance().ArrayData(), UnitTier::I);
  return {forms.begin(), forms.end()};
}

void HeroCollectorControl::LoadOnSlots() {
  if (!PlayerContainer::Instance->heroContainers.empty()) return;
  for (size_t index = 0; index < DefaultHero.size(); ++index) {
    const DataUnitTier* hero = DataUnitQuery::FindUnit(DefaultHero[index], Kind());
    if (!hero) {
      Log::Error("The starting hero {} has no definition", DefaultHero[index]);
      continue;
    }
    MyPurchasedController::Instance->PurchasedUnit(*hero, 0);
    Choose(hero->unitID, static_cast<int>(index));
    // One after the other, since the order in which they come decides how a seeded battle goes.
    Settle(false);
  }
  SaveFormat();
}

bool HeroCollectorControl::EquipChampion(PlayerUnitContainer record, int index) {
  const DataUnitTier* hero = DataUnitQuery::FindUnit(record.ID, Kind());
  if (!GuildChampion::Instance || !hero || !Accepts(*hero, index)) return false;
  Free(index);
  record.slot = index;
  GuildChampion::Instance->AddDeployChampion(std::move(record));
  PlayerHistory::Note("Equip Champion  " + hero->unitName);
  SaveFormat();
  return true;
}

void HeroCollectorControl::Free(int index) {
  TierUnitCollector::Free(index);
  IfPresent(&GuildChampion::RemoveDeployChampion, index);
}

void HeroCollectorControl::FollowChoice() {
  SettleChampions();
  TierUnitCollector::FollowChoice();
}

void HeroCollectorControl::SettleChampions() {
  if (!GuildChampion::Instance) return;
  const std::vector<PlayerUnitContainer>& placed = GuildChampion::Instance->championContainersPlayerSave;
  for (const UIUnitSlot* slot : slots) {
    const PlayerUnitContainer* champion = GuildChampion::FindContainer(placed, slot->sort);
    if (slot->isChampion && !(champion && champion->ID == slot->data->unitID)) Vacate(slot->sort);
  }
  for (const PlayerUnitContainer& champion : placed) {
    const DataUnitTier* hero = DataUnitQuery::FindUnit(champion.ID, Kind());
    if (!hero || !IsOpen(champion.slot) || slots[champion.slot]->isChampion) continue;
    UIUnitSlot& slot = *slots[champion.slot];
    if (slot.IsUse()) Vacate(slot.sort);
    CloneBase& clone = slot.InitSlot(*hero, CappedLevel(*hero, champion.sharedLevel), true);
    dynamic_cast<CloneDataHeroUnit&>(clone).WearForeignGear(GuildChampion::GearOf(champion));
  }
}

// The guild's record keeps a champion's place.
std::vector<ContainerTeamFormat> HeroCollectorControl::ExportTeamFormat() const {
  std::vector<ContainerTeamFormat> lines = TierUnitCollector::ExportTeamFormat();
  std::erase_if(lines, [this](const ContainerTeamFormat& line) { return slots[line.slotIndex]->isChampion; });
  return lines;
}

void HeroCollectorControl::ShowChampionDetail(const DataUnitTier& hero, const PlayerUnitContainer& champion) {
  SelectedData(&hero);
  dynamic_cast<HeroDetailPanel&>(*detailPanel).DisplayChampionDetail(hero, champion);
  MenuListPanel::Get().Choose(ChampionCards::CardID(hero));
}

void HeroCollectorControl::RePanelAfterEquipChampion(const DataUnitTier& hero, const PlayerUnitContainer& champion) {
  IfPresent(&MenuUnitPopupPanel::CreateUnitButtons, *this);
  ShowChampionDetail(hero, champion);
}

void HeroCollectorControl::Vacate(int index) {
  TierUnitCollector::Vacate(index);
  PlayerActivityCount::AddActivity(Priority::Minor);
}

std::string_view HeroCollectorControl::Objection(const DataUnitTier& unit, int index) const {
  if (ChampionCards::IsLentAway(unit)) return ChampionCards::kIsLent;
  const bool isSpecial = castleSlotButtons[index]->slotType == SlotType::Spacial;
  return isSpecial && MainIDUnit(unit.unitID) == kDoppelganger ? "This slot does not support Doppelganger" : "";
}

int HeroCollectorControl::PowerOf(const DataUnitTier& unit, int powerOfLevel) const {
  return JMath::JRoundToInt(unit.GetMultPowerOnUnit() * static_cast<float>(powerOfLevel));
}

std::string HeroCollectorControl::HistoryLine(Deed deed, const DataUnitTier& unit, int level) const {
  if (deed == Deed::LevelUp) return fmt::format("LevelUp Hero  {} [{}]", unit.unitName, level);
  return fmt::format("{} Hero  {}", deed == Deed::Equip ? "Equip" : "Remove", unit.unitName);
}

void HeroCollectorControl::ReportLevelUp(int amount) { IfPresent(&QuestControl::CheckUpgradeHero, amount); }

void HeroCollectorControl::ReportPurchase(bool isPromotion) {
  PlayerActivityCount::AddActivity(Priority::Minor);
  IfPresent(isPromotion ? &QuestControl::CheckPromoteHero : &QuestControl::CheckBuyHero);
}

void HeroCollectorControl::OnSlotTapped(int index) {
  if (slots[index]->isChampion) {
    selectedSlot = index;
    const PlayerUnitContainer* champion = GuildChampion::FindContainer(GuildChampion::Instance->championContainersPlayerSave, index);
    if (champion) return RePanelAfterEquipChampion(*slots[index]->data, *champion);
  }
  TierUnitCollector::OnSlotTapped(index);
  if (!slots[index]->IsUse()) SuggestTutorial(PhaseNavigator::PurchaseUnit);
}

void HeroCollectorControl::ShowUnitDetail(const DataUnitTier& unit) {
  TierUnitCollector::ShowUnitDetail(unit);
  if (unit.CurrentLevel() > 0) SuggestTutorial(PhaseNavigator::InfoHeroPanel);
}
