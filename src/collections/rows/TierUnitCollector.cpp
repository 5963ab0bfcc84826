/*
 * Runs a row of unit families: selection, buying, placing, levels and hints. Ownership and levels
 * live in PlayerContainer's records, the form shown for a family in PlayerPromoteSave, and the
 * slots show who stands where. Changes therefore go to the records first and to the slots after.
 * Equip and Purchase check everything before they touch anything, and the row's own rules enter
 * through the virtual methods, such as Objection and UnlockTiers.
 */
#include "collections/rows/TierUnitCollector.h"

#include "app/debug/PlayerHistory.h"
#include "app/debug/Tester.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JMath.h"
#include "app/panels/UINotificationManager.h"
#include "battle/units/CloneBase.h"
#include "collections/details/DetailPanelBase.h"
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

// One ability that damages or summons is enough to say no. Empty entries are skipped, so a unit
// without abilities counts as support.
bool IsSupport(const DataUnitTier& unit) {
  return std::ranges::none_of(unit.dataAbilityUnits, [](const DataAbility* ability) {
    return ability && (ability->skillType == SkillType::Damage || ability->skillType == SkillType::Summon);
  });
}

// These are the live records: callers change them in place and then call SavePlayerContainer.
std::vector<PlayerUnitContainer>& OwnedUnits(UnitType kind) { return *PlayerContainer::Instance->LoadTypePlayerContainer(kind); }

bool CanPay(int coins) { return CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Coin, coins); }

}  // namespace

void TierUnitCollector::SelectedData(const DataUnitTier* data) { selected_ = data && data->GetUnitType() == Kind() ? data : nullptr; }

void TierUnitCollector::OnSlotTapped(int index) {
  UnitCollectorBase::OnSlotTapped(index);
  const UIUnitSlot& slot = *slots[index];
  // A free place or a champion's selects a suggestion instead. That may be null, and then
  // ShowLists opens no detail page.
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
  // The lists show one form for each family, so that one is chosen even when the page is about
  // another form.
  MenuListPanel::Get().Choose(CurrentForm(unit).unitID);
}

void TierUnitCollector::RePanelAfterEquip() {
  // Saved before the lists are built, because they ask CurrentForm, which reads this record.
  if (selected_) SavePromote(*selected_);
  ShowLists();
}

void TierUnitCollector::Promote() {
  if (!selected_) return;
  // If the family already stands in the row, the screens turn to its place instead of the one
  // tapped last.
  if (const UIUnitSlot* slot = CheckFamilyDeployed(*selected_)) selectedSlot = slot->sort;
  IfPresent(&PromoteUnitPanel::CreateIconButton, *this);
}

int TierUnitCollector::LevelNeededFor(const DataUnitTier& form) const {
  // With unlock levels of 10 and 25, the second form needs 10 and the third 25. UnlockTiers must
  // hold two numbers.
  return form.unitTier <= UnitTier::I ? 1 : UnlockTiers()[form.unitTier == UnitTier::II ? 0 : 1];
}

PurchaseHindrance TierUnitCollector::Hindrance(const DataUnitTier& form) const {
  using enum PurchaseHindrance;
  if (RecordOf(&form)) return Owned;
  // First forms are settled here, so Previous and Level can only be the answer for promotions.
  if (form.unitTier <= UnitTier::I) return PlayerUnlockUnit::Instance->IsUnlockLock(form) ? None : Locked;
  PlayerContainer& possessions = *PlayerContainer::Instance;
  const bool isTesting = Tester::Instance && Tester::Instance->isPromoteDontUseLevel;
  // Testing lifts the need for the previous form and for the level, but a family that already has
  // a form of this tier or a higher one stays barred.
  if (!(possessions.FindPreviousTier(form) || isTesting) || possessions.FindSameOrHigherTier(form)) return Previous;
  return FamilyLevel(form) < LevelNeededFor(form) && !isTesting ? Level : None;
}

std::vector<const DataUnitTier*> TierUnitCollector::Promotions(const DataUnitTier& unit) const {
  std::vector<const DataUnitTier*> forms = DataUnitQuery::GetAllUnitInFamily(DataUnitQuery::GetFamily(unit));
  // Each form is priced by itself: with crystals for one promotion, two forms may be listed
  // although only one can be paid.
  std::erase_if(forms, [this](const DataUnitTier* form) {
    return form->unitTier == UnitTier::I || Hindrance(*form) != PurchaseHindrance::None ||
           !CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Crystal, MyPurchasedController::UnitPricePurchase(*form));
  });
  return forms;
}

bool TierUnitCollector::Purchase(const DataUnitTier& form, int index) {
  if (Hindrance(form) != PurchaseHindrance::None) return false;
  if (!MyPurchasedController::Instance->PurchasedUnit(form, MyPurchasedController::UnitPricePurchase(form))) return false;
  // Has to follow the purchase, since there is no record to cap before it.
  CapLevel(form);
  const bool isPromotion = form.unitTier > UnitTier::I;
  // A promotion ignores the caller's `index` if a form of its family stands in the row.
  if (const UIUnitSlot* slot = isPromotion ? CheckFamilyDeployed(form) : nullptr) index = slot->sort;
  // Saved here because Equip may be skipped or refuse, and the purchase counts all the same.
  PlayerContainer::Instance->SavePlayerContainer(Kind());
  // IsOpen guards the access to `slots`. A first form never pushes anyone out, while a promotion
  // may replace whoever stands there.
  if (isPromotion || (IsOpen(index) && !slots[index]->IsUse())) Equip(form, index);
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

bool TierUnitCollector::Accepts(const DataUnitTier& unit, int index) const {
  // A closed place is refused without a word; only an objection is told to the player.
  if (!IsOpen(index)) return false;
  const std::string_view objection = Objection(unit, index);
  return objection.empty() || Refuse(objection);
}

bool TierUnitCollector::Equip(const DataUnitTier& unit, int index) {
  // Both checks come before Free, so a refusal leaves the old occupant in place.
  if (!RecordOf(&unit) || !Accepts(unit, index)) return false;
  Free(index);
  Choose(unit.unitID, index);
  PlayerHistory::Note(HistoryLine(Deed::Equip, unit, FamilyLevel(unit)));
  SaveFormat();
  return true;
}

void TierUnitCollector::RemoveUnitOnSlot(const DataUnitTier& unit) {
  Free(PlaceOf(unit.unitID));
  PlayerHistory::Note(HistoryLine(Deed::Remove, unit, FamilyLevel(unit)));
  SaveFormat();
}

std::string TierUnitCollector::AdmittedForm(const std::string& id) const {
  const DataUnitTier* unit = DataUnitQuery::FindUnit(id, Kind());
  if (!unit) return {};
  // The family may have been promoted since, or its promotion taken back.
  const DataUnitTier& form = CurrentForm(*unit);
  if (RecordOf(unit) && form.unitTier <= unit->unitTier) return id;
  return RecordOf(&form) ? form.unitID : "";
}

bool TierUnitCollector::IsWelcome(std::string_view id, int index) const {
  const DataUnitTier* unit = DataUnitQuery::FindUnit(id, Kind());
  // RecordOf gives null for an unknown id, which keeps `*unit` from being reached. Objection is
  // asked directly, so nothing is told to the player.
  return RecordOf(unit) && Objection(*unit, index).empty();
}

std::string_view TierUnitCollector::Occupant(int index) const {
  const UIUnitSlot& slot = *slots[index];
  return slot.HoldsOwnUnit() ? slot.data->unitID : std::string_view();
}

void TierUnitCollector::Man(int index, const std::string& id) {
  // The id must be one that this kind knows, as those from AdmittedForm are; the result is not
  // checked.
  const DataUnitTier& unit = *DataUnitQuery::FindUnit(id, Kind());
  CapLevel(unit);
  slots[index]->InitSlot(unit, FamilyLevel(unit));
}

void TierUnitCollector::RecordPlaces() const {
  // Every owned unit is written, so those that have left the row lose their old place too.
  for (PlayerUnitContainer& unit : OwnedUnits(Kind())) unit.slot = PlaceOf(unit.ID);
  PlayerContainer::Instance->SavePlayerContainer(Kind());
}

int TierUnitCollector::RecordedPlace(const std::string& id) const {
  const PlayerUnitContainer* record = PlayerContainer::Instance->LoadPlayerContainer(id, Kind());
  return record ? record->slot : kNotPlaced;
}

int TierUnitCollector::LevelCapOf(const DataUnitTier& unit) const { return BalanceStatsUnit::GetLevelCap(Kind(), IsSupport(unit)); }

int TierUnitCollector::CappedLevel(const DataUnitTier& unit, int level) const {
  const int cap = LevelCapOf(unit);
  // With a cap of 50, level 60 becomes 50 and level 40 stays; with a cap of 0, 60 stays.
  return cap == 0 ? level : std::min(level, cap);
}

PlayerUnitContainer* TierUnitCollector::RecordOf(const DataUnitTier* unit) const {
  return unit ? PlayerContainer::Instance->LoadPlayerContainer(unit->unitID, Kind()) : nullptr;
}

void TierUnitCollector::CapLevel(const DataUnitTier& unit) {
  // Only lowers the level, and does not save: Purchase does that afterwards.
  if (PlayerUnitContainer* record = RecordOf(&unit)) record->sharedLevel = CappedLevel(unit, record->sharedLevel);
}

int TierUnitCollector::FamilyLevel(const DataUnitTier& form) const {
  const PlayerUnitContainer* record = PlayerContainer::Instance->FindSimilarPlayerContainer(form.unitID, Kind());
  // Any owned form of the family supplies the level, but the cap is this form's own: a shared 60
  // reads 50 for a form capped at 50.
  return record ? CappedLevel(form, record->sharedLevel) : 1;
}

bool TierUnitCollector::IsSomeUnitLevelMore(int lv) const {
  return std::ranges::any_of(OwnedUnits(Kind()), [lv](const PlayerUnitContainer& unit) { return unit.sharedLevel >= lv; });
}

bool TierUnitCollector::LevelUp(const DataUnitTier& unit, int levels) {
  const int level = FamilyLevel(unit), price = FormulaCurrency::PreCostUpgradeUnit(Kind(), level, levels);
  // Ownership is tested first, so no coins leave for a unit without a record.
  if (!RecordOf(&unit) || !CurrencyStorages::Instance->PayCostCurrency(CostType::Coin, price)) return false;
  // Added in 64 bits, so a huge `levels` cannot overflow; JustLevelUp then applies the cap.
  JustLevelUp(unit, Saturate<int>(std::int64_t{level} + levels));
  // The level is read again, so the history shows the capped one.
  PlayerHistory::Note(HistoryLine(Deed::LevelUp, unit, FamilyLevel(unit)));
  PlayerActivityCount::AddActivity(Priority::Normal);
  ReportLevelUp(levels);
  return true;
}

void TierUnitCollector::JustLevelUp(const DataUnitTier& unit, int level) {
  if (!RecordOf(&unit)) return;
  level = CappedLevel(unit, level);
  // All owned forms of the family get the same level, already capped for `unit`. The slots are
  // then updated to match, except for champions, whose level is not the player's.
  for (PlayerUnitContainer& owned : OwnedUnits(Kind())) {
    if (DataUnitQuery::CompareMainID(owned.ID, unit.unitID)) owned.sharedLevel = level;
  }
  PlayerContainer::Instance->SavePlayerContainer(Kind());
  for (UIUnitSlot* slot : slots) {
    if (slot->HoldsFamilyOf(unit) && !slot->isChampion) slot->SetLevel(level);
  }
}

const DataUnitTier& TierUnitCollector::CurrentForm(const DataUnitTier& member) const {
  const PromoteUnitSave* record = PlayerPromoteSave::Instance->LoadPromoteUnitSave(member.unitID, Kind());
  // A saved form counts only if it is still known and owned. Otherwise the search climbs the
  // parents to the first form, which may itself not be owned.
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
    // The power of the level is rounded before PowerOf, so the sum is made of whole numbers. It is
    // kept in 64 bits until the end.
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
  if (!slot.IsUse()) {
    const DataUnitTier* unit = Recruit();
    // An owned unit can be placed for nothing; one that is not owned counts only if its price in
    // coins can be paid.
    return unit && (RecordOf(unit) || CanPay(MyPurchasedController::UnitPricePurchase(*unit))) ? PlaceHint::Fill : PlaceHint::None;
  }
  const int level = FamilyLevel(*slot.data);
  // At the cap there is nothing to gain: with level and cap at 50, 51 is cut to 50, which is not
  // more than 50.
  const bool canGrow = CappedLevel(*slot.data, level + 1) > level && CanPay(FormulaCurrency::GetCostUpgradeUnit(Kind(), level));
  return canGrow || !Promotions(*slot.data).empty() ? PlaceHint::Raise : PlaceHint::None;
}

const DataUnitTier* TierUnitCollector::Recruit() const {
  const DataUnitTier* unit = MenuUnitPopupPanel::Suggest(*this);
  // A suggestion whose family already stands in the row is dropped, because it could not fill a
  // second place.
  return unit && !CheckFamilyDeployed(*unit) ? unit : nullptr;
}
