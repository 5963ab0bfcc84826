#include "collections/rows/TierUnitCollector.h"

#include <set>

#include "app/debug/PlayerHistory.h"
#include "app/debug/Tester.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/panels/UINotificationManager.h"
#include "app/panels/UIPanelController.h"
#include "battle/stats/UpgradeStatUnit.h"
#include "battle/units/CloneBase.h"
#include "collections/details/DetailPanelBase.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/lists/MenuUnitPopupPanel.h"
#include "collections/promotion/PromoteUnitPanel.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/formulas/BalanceStatsUnit.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/formulas/FormulaUnitStats.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/units/MyPurchasedController.h"
#include "player/units/PlayerContainer.h"
#include "player/units/PlayerPromoteSave.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

bool IsSupport(const DataUnitTier& unit) {
  return std::ranges::none_of(unit.dataAbilityUnits, [](const DataAbility* ability) {
    return ability && (ability->skillType == SkillType::Damage || ability->skillType == SkillType::Summon);
  });
}

std::vector<PlayerUnitContainer>& OwnedUnits(UnitType kind) { return *PlayerContainer::Instance->LoadTypePlayerContainer(kind); }

bool CanPay(int coins) { return CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Coin, coins); }

}  // namespace

void TierUnitCollector::SelectedData(const DataUnitTier* data) { selected_ = data && data->GetUnitType() == Kind() ? data : nullptr; }

void TierUnitCollector::OnSlotTapped(int index) {
  UnitCollectorBase::OnSlotTapped(index);
  const UIUnitSlot& slot = *slots[index];
  SelectedData(slot.IsUse() && !slot.isChampion ? slot.data : MenuUnitPopupPanel::Suggest(*this));
  ShowLists();
}

void TierUnitCollector::ShowLists() {
  IfPresent(&MenuUnitPopupPanel::CreateUnitButtons, *this);
  if (selected_) ShowUnitDetail(*selected_);
}

void TierUnitCollector::ShowUnitDetail(const DataUnitTier& unit) {
  if (!detailPanel) return;
  detailPanel->DisplayDetail(unit);
  UIPanelController::Instance->menuListPanel->Choose(CurrentForm(unit).unitID);
}

void TierUnitCollector::RePanelAfterEquip() {
  if (selected_) SavePromote(*selected_);
  ShowLists();
}

void TierUnitCollector::Promote() {
  if (!selected_) return;
  if (const UIUnitSlot* slot = CheckFamilyDeployed(*selected_)) selectedSlot = slot->sort;
  IfPresent(&PromoteUnitPanel::CreateIconButton, *this);
}

int TierUnitCollector::LevelNeededFor(const DataUnitTier& form) const {
  return form.unitTier <= UnitTier::I ? 1 : UnlockTiers()[form.unitTier == UnitTier::II ? 0 : 1];
}

PurchaseHindrance TierUnitCollector::Hindrance(const DataUnitTier& form) const {
  using enum PurchaseHindrance;
  if (RecordOf(&form)) return Owned;
  if (form.unitTier <= UnitTier::I) return PlayerUnlockUnit::Instance->IsUnlockLock(form) ? None : Locked;
  PlayerContainer& possessions = *PlayerContainer::Instance;
  const bool isTesting = Tester::Instance && Tester::Instance->isPromoteDontUseLevel;
  if (!(possessions.FindPreviousTier(form) || isTesting) || possessions.FindSameOrHigherTier(form)) return Previous;
  return FamilyLevel(form) < LevelNeededFor(form) && !isTesting ? Level : None;
}

bool TierUnitCollector::Purchase(const DataUnitTier& form) {
  if (Hindrance(form) != PurchaseHindrance::None) return false;
  if (!MyPurchasedController::Instance->PurchasedUnit(form, MyPurchasedController::UnitPricePurchase(form))) return false;
  SelectedData(&form);
  CapLevel(form);
  const bool isPromotion = form.unitTier > UnitTier::I;
  if (const UIUnitSlot* slot = isPromotion ? CheckFamilyDeployed(form) : nullptr) selectedSlot = slot->sort;
  PlayerContainer::Instance->SavePlayerContainer(Kind());
  if (isPromotion || !IsSelectedSlotInUse()) Equip();
  ReportPurchase(isPromotion);
  return true;
}

UIUnitSlot* TierUnitCollector::GetMySlot(std::string_view unitID) const {
  for (UIUnitSlot* slot : slots) {
    if (slot->IsUse() && slot->data->unitID == unitID) return slot;
  }
  return nullptr;
}

bool TierUnitCollector::CheckDeployed(const DataUnitTier& data) const { return GetMySlot(data.unitID) != nullptr; }

UIUnitSlot* TierUnitCollector::CheckFamilyDeployed(const DataUnitTier& data, bool checkChampion) const {
  for (UIUnitSlot* slot : slots) {
    if (slot->HoldsFamilyOf(data) && slot->isChampion == checkChampion) return slot;
  }
  return nullptr;
}

bool TierUnitCollector::AcceptsSelected() const {
  if (!selected_ || !HasSlot(selectedSlot)) return false;
  const std::string_view objection = Objection(*selected_, selectedSlot);
  if (!objection.empty() && UINotificationManager::Instance)
    UINotificationManager::Instance->OpenNotification(objection, RibbonTone::Refusal);
  return objection.empty();
}

bool TierUnitCollector::Equip() {
  if (!AcceptsSelected()) return false;
  const DataUnitTier& unit = *selected_;
  const int level = LoadLevel();
  AddUnitToSlot(*slots[selectedSlot], unit, level, false);
  PlayerHistory::Note(HistoryLine(Deed::Equip, unit, level));
  SaveFormat();
  return true;
}

void TierUnitCollector::AddUnitToSlot(UIUnitSlot& slot, const DataUnitTier& unit, int level, bool isChampion) {
  if (slot.data == &unit && slot.isChampion == isChampion) return;
  Vacate(slot);
  for (UIUnitSlot* other : slots) {
    if (other->HoldsFamilyOf(unit) && other->isChampion == isChampion) Vacate(*other);
  }
  if (!isChampion) CapLevel(unit);
  slot.InitSlot(unit, level, isChampion);
  if (!isChampion) SaveOnSlot(slot.sort, unit.unitID);
}

void TierUnitCollector::Vacate(UIUnitSlot& slot) {
  if (!slot.IsUse()) return;
  if (!slot.isChampion) SaveOnSlot(kNotPlaced, slot.data->unitID);
  slot.RemoveOldUnit();
}

void TierUnitCollector::ClearOnSlot() {
  if (!HasSlot(selectedSlot)) return;
  Vacate(*slots[selectedSlot]);
  IfPresent(&UITeamFormat::SaveCurrentFormat);
}

void TierUnitCollector::RemoveUnitOnSlot(const DataUnitTier& data) {
  // The player's own unit goes before a champion that looks the same.
  UIUnitSlot* own = CheckFamilyDeployed(data);
  if (UIUnitSlot* slot = own && own->data == &data ? own : GetMySlot(data.unitID)) {
    selectedSlot = slot->sort;
    SelectedData(slot->data);
    PlayerHistory::Note(HistoryLine(Deed::Remove, data, LoadLevel()));
    Vacate(*slot);
  }
  SaveFormat();
}

void TierUnitCollector::SaveOnSlot(int index, std::string_view unitID) {
  PlayerUnitContainer* record = PlayerContainer::Instance->LoadPlayerContainer(unitID, Kind());
  if (!record) return;
  record->slot = index;
  PlayerContainer::Instance->SavePlayerContainer(Kind());
}

int TierUnitCollector::LevelCapOf(const DataUnitTier* unit) const {
  return BalanceStatsUnit::GetLevelCap(Kind(), unit && IsSupport(*unit));
}

int TierUnitCollector::CappedLevel(const DataUnitTier& unit, int level) const {
  const int cap = LevelCapOf(&unit);
  return cap == 0 ? level : std::min(level, cap);
}

PlayerUnitContainer* TierUnitCollector::RecordOf(const DataUnitTier* unit) const {
  return unit ? PlayerContainer::Instance->LoadPlayerContainer(unit->unitID, Kind()) : nullptr;
}

void TierUnitCollector::CapLevel(const DataUnitTier& unit) {
  if (PlayerUnitContainer* record = RecordOf(&unit)) record->sharedLevel = CappedLevel(unit, record->sharedLevel);
}

int TierUnitCollector::FamilyLevel(const DataUnitTier& form) const {
  const PlayerUnitContainer* record = RecordOf(&form);
  if (!record) record = PlayerContainer::Instance->FindSimilarPlayerContainer(form.unitID, Kind());
  return record ? CappedLevel(form, record->sharedLevel) : 1;
}

int TierUnitCollector::LoadLevel() const { return RecordOf(selected_) ? FamilyLevel(*selected_) : 1; }

bool TierUnitCollector::LevelUp(int cost, int amountNext) {
  if (!RecordOf(selected_) || !CurrencyStorages::Instance->PayCostCurrency(CostType::Coin, cost)) return false;
  JustLevelUp(Saturate<int>(std::int64_t{LoadLevel()} + amountNext));
  PlayerHistory::Note(HistoryLine(Deed::LevelUp, *selected_, LoadLevel()));
  PlayerActivityCount::AddActivity(Priority::Normal);
  ReportLevelUp(amountNext);
  return true;
}

void TierUnitCollector::JustLevelUp(int level) {
  PlayerUnitContainer* record = RecordOf(selected_);
  if (!record) return;
  record->sharedLevel = CappedLevel(*selected_, level);
  SetFamilyLevelup(*record);
  PlayerContainer::Instance->SavePlayerContainer(Kind());
  for (UIUnitSlot* slot : slots) {
    if (slot->HoldsFamilyOf(*selected_) && !slot->isChampion) slot->SetLevel(record->sharedLevel);
  }
}

void TierUnitCollector::SetFamilyLevelup(const PlayerUnitContainer& containerMain) {
  for (PlayerUnitContainer& unit : OwnedUnits(Kind())) {
    if (DataUnitQuery::CompareMainID(unit.ID, containerMain.ID)) unit.sharedLevel = containerMain.sharedLevel;
  }
}

const DataUnitTier& TierUnitCollector::CurrentForm(const DataUnitTier& member) const {
  const PromoteUnitSave* record = PlayerPromoteSave::Instance->LoadPromoteUnitSave(member.unitID, Kind());
  if (const DataUnitTier* form = record ? DataUnitQuery::FindUnit(record->unitID, Kind()) : nullptr; RecordOf(form)) return *form;
  const DataUnitTier* first = &member;
  while (first->GetParentPromote()) first = first->GetParentPromote();
  return *first;
}

void TierUnitCollector::SavePromote(const DataUnitTier& data) {
  PlayerPromoteSave::Instance->AddPromoteData(data);
  PlayerActivityCount::AddActivity(Priority::Normal);
}

int TierUnitCollector::GetTotalPower() const {
  std::int64_t total = 0;
  for (const UIUnitSlot* slot : slots) {
    if (slot->IsUse()) total += PowerOf(*slot->data, JMath::JRoundToInt(FormulaUnitStats::PowerUnitOnLevel(slot->Level(), Kind())));
  }
  return Saturate<int>(total);
}

std::optional<Exhibit> TierUnitCollector::ExhibitOf(std::string_view id) const {
  const DataUnitTier* unit = DataUnitQuery::FindUnit(id, Kind());
  return unit ? std::optional(Exhibit::Of(*unit)) : std::nullopt;
}

PlaceHint TierUnitCollector::HintFor(int index) const {
  const UIUnitSlot& slot = *slots[index];
  if (slot.isChampion || slot.holdsCopies) return PlaceHint::None;
  if (!slot.IsUse()) return HasRecruit() ? PlaceHint::Fill : PlaceHint::None;
  const int level = static_cast<int>(slot.Level());
  const bool canGrow = CappedLevel(*slot.data, level + 1) > level;
  return canGrow && CanPay(FormulaCurrency::GetCostUpgradeUnit(Kind(), level)) ? PlaceHint::Raise : PlaceHint::None;
}

bool TierUnitCollector::HasRecruit() const {
  const DataUnitTier* unit = MenuUnitPopupPanel::Suggest(*this);
  return unit && !CheckFamilyDeployed(*unit) && (RecordOf(unit) || CanPay(MyPurchasedController::UnitPricePurchase(*unit)));
}

void TierUnitCollector::ForgetLineUp() {
  for (UIUnitSlot* slot : slots) {
    if (!slot->isChampion) slot->RemoveOldUnit();
  }
}

std::vector<ContainerTeamFormat> TierUnitCollector::ExportTeamFormat() const {
  std::vector<ContainerTeamFormat> lines;
  for (const UIUnitSlot* slot : slots | std::views::reverse) {
    if (!slot->isChampion) lines.push_back({slot->IsUse() ? slot->data->unitID : ContainerTeamFormat::kNobody, slot->sort});
  }
  return lines;
}

void TierUnitCollector::ImportTeamFormat(const std::vector<ContainerTeamFormat>& units) {
  for (UIUnitSlot* slot : slots | std::views::reverse) {
    const auto line = std::ranges::find(units, slot->sort, &ContainerTeamFormat::slotIndex);
    if (line != units.end()) ImportLine(*slot, *line);
  }
  RemoveRepeats();
  // A unit that has moved was recorded as taken off when its old place was emptied.
  for (const UIUnitSlot* slot : slots) {
    if (slot->IsUse() && !slot->isChampion) SaveOnSlot(slot->sort, slot->data->unitID);
  }
}

void TierUnitCollector::ImportLine(UIUnitSlot& slot, const ContainerTeamFormat& line) {
  const DataUnitTier* unit = line.IsEmpty() ? nullptr : DataUnitQuery::FindUnit(line.id, Kind());
  if (unit && (slot.data == unit || !Objection(*unit, slot.sort).empty())) return;
  Vacate(slot);
  if (!RecordOf(unit)) return;
  CapLevel(*unit);
  slot.InitSlot(*unit, FamilyLevel(*unit));
}

// Of two forms of one family the one on the lower place stays; a form that stands twice loses both places.
void TierUnitCollector::RemoveRepeats() {
  const auto counts = [](const UIUnitSlot* slot) { return slot->IsUse() && !slot->isChampion && !slot->holdsCopies; };
  std::set<std::string_view> families;
  std::vector<const DataUnitTier*> repeats;
  for (const UIUnitSlot* slot : slots) {
    if (counts(slot) && !families.insert(MainIDUnit(slot->data->unitID)).second) repeats.push_back(slot->data);
  }
  for (UIUnitSlot* slot : slots) {
    if (counts(slot) && std::ranges::count(repeats, slot->data) > 0) Vacate(*slot);
  }
}
