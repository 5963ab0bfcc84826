#include "collections/heroes/HeroCollectorControl.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/panels/UIPanelController.h"
#include "battle/units/CloneDataHeroUnit.h"
#include "collections/details/HeroDetailPanel.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/unlocks/UINewUnlockPanel.h"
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
    SelectedData(hero);
    AddUnitToSlot(*slots[index], *hero, LoadLevel(), false);
  }
  SaveFormat();
}

bool HeroCollectorControl::EquipChampion(PlayerUnitContainer record) {
  if (!GuildChampion::Instance || !AcceptsSelected()) return false;
  const DataUnitTier& hero = *Selected();
  record.slot = selectedSlot;
  // The guild must not be left with two records for one place.
  Vacate(*slots[selectedSlot]);
  PlaceChampion(hero, record);
  PlayerHistory::Note("Equip Champion  " + hero.unitName);
  GuildChampion::Instance->AddDeployChampion(std::move(record));
  return true;
}

void HeroCollectorControl::RemoveChampionOnSlot() {
  UIUnitSlot* slot = Selected() ? CheckFamilyDeployed(*Selected(), true) : nullptr;
  if (!slot) return;
  selectedSlot = slot->sort;
  ClearOnSlot();
}

void HeroCollectorControl::LoadChampionOnSlot() {
  if (!GuildChampion::Instance) return;
  // Placing one can take another off the guild's list.
  for (const PlayerUnitContainer& record : std::vector(GuildChampion::Instance->championContainersPlayerSave)) {
    const DataUnitTier* hero = DataUnitQuery::FindUnit(record.ID, Kind());
    if (hero && HasSlot(record.slot)) PlaceChampion(*hero, record);
  }
}

void HeroCollectorControl::PlaceChampion(const DataUnitTier& hero, const PlayerUnitContainer& record) {
  UIUnitSlot& slot = *slots[record.slot];
  AddUnitToSlot(slot, hero, CappedLevel(hero, record.sharedLevel), true);
  dynamic_cast<CloneDataHeroUnit&>(*slot.current).WearForeignGear(GuildChampion::GearOf(record));
}

void HeroCollectorControl::RemoveAllChampions() {
  for (UIUnitSlot* slot : slots) {
    if (slot->isChampion) Vacate(*slot);
  }
}

void HeroCollectorControl::ShowChampionDetail(const DataUnitTier& hero, const PlayerUnitContainer& champion) {
  SelectedData(&hero);
  dynamic_cast<HeroDetailPanel&>(*detailPanel).DisplayChampionDetail(hero, champion);
  UIPanelController::Instance->menuListPanel->Choose(ChampionCards::CardID(hero));
}

void HeroCollectorControl::RePanelAfterEquipChampion(const DataUnitTier& hero, const PlayerUnitContainer& champion) {
  IfPresent(&MenuUnitPopupPanel::CreateUnitButtons, *this);
  ShowChampionDetail(hero, champion);
}

void HeroCollectorControl::Vacate(UIUnitSlot& slot) {
  if (!slot.IsUse()) return;
  if (slot.isChampion && GuildChampion::Instance) GuildChampion::Instance->RemoveDeployChampion(slot.sort);
  TierUnitCollector::Vacate(slot);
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

void HeroCollectorControl::AnnounceNewSlot() {
  if (UINewUnlockPanel::Instance) UINewUnlockPanel::Instance->OpenPanel("Add 1 Hero slot");
  SuggestTutorial(PhaseNavigator::UnlockSlotHero);
}
