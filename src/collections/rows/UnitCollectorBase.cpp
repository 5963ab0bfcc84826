#include "collections/rows/UnitCollectorBase.h"

#include <algorithm>
#include <ranges>

#include "app/Upstairs.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UINotificationManager.h"
#include "collections/formations/UITeamFormat.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerUnitContainer.h"

void UnitCollectorBase::OnCreate() {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) button->Tapped.Add(this, &UnitCollectorBase::OnSlotTapped);
}

int UnitCollectorBase::SlotCount() const {
  return static_cast<int>(std::ranges::count_if(
      castleSlotButtons, [](const UISlotbuttonUnitBase* button) { return button->slotType == SlotType::Normal && button->IsUnlocked(); }));
}

void UnitCollectorBase::UpdateSlot(int castleLevel, bool isInit) {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) button->SetCastleLevel(castleLevel);
  const int before = SlotCount();
  IUnitCollectorSlots::UpdateSlot(castleLevel, isInit);
  if (!isInit && SlotCount() > before) AnnounceNewSlots(SlotCount() - before);
}

void UnitCollectorBase::Announce(int count, std::string_view kind, PhaseNavigator tutorial) {
  if (UINewUnlockPanel::Instance)
    UINewUnlockPanel::Instance->OpenPanel(fmt::format("Add {} {} slot{}", count, kind, count == 1 ? "" : "s"));
  SuggestTutorial(tutorial);
}

int UnitCollectorBase::AddUnitSlot(SlotType slotType) {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) {
    if (button->slotType != slotType || button->IsUnlocked()) continue;
    button->SetUnlocked(true);
    return button->buttonIndex;
  }
  return -1;
}

void UnitCollectorBase::RemoveUnitSlot(SlotType slotType) {
  for (UISlotbuttonUnitBase* button : castleSlotButtons | std::views::reverse) {
    if (button->slotType == slotType && button->IsUnlocked()) return button->SetUnlocked(false);
  }
}

void UnitCollectorBase::SuggestTutorial(PhaseNavigator phase) { Upstairs::OfferTutorial(phase, 0.5f); }

// --- The choice

void UnitCollectorBase::Choose(const std::string& id, int index) {
  std::erase_if(chosen_, [&id](const auto& choice) { return DataUnitQuery::CompareMainID(choice.second, id); });
  chosen_[index] = id;
}

int UnitCollectorBase::PlaceOf(std::string_view id) const {
  for (int index = 0; index < SlotLimit(); ++index) {
    if (Occupant(index) == id) return index;
  }
  return kNotPlaced;
}

void UnitCollectorBase::ClearOnSlot(int index) {
  Free(index);
  IfPresent(&UITeamFormat::Settle);
}

void UnitCollectorBase::SaveFormat() {
  IfPresent(&UITeamFormat::Settle);
  IfPresent(&SaveDataManager::SaveSoon);
}

std::vector<ContainerTeamFormat> UnitCollectorBase::ExportTeamFormat() const {
  std::vector<ContainerTeamFormat> lines;
  for (int index = SlotLimit() - 1; index >= 0; --index) {
    const auto choice = chosen_.find(index);
    lines.push_back({choice == chosen_.end() ? ContainerTeamFormat::kNobody : choice->second, index});
  }
  return lines;
}

std::map<int, std::string> UnitCollectorBase::LineUpOf(const std::vector<ContainerTeamFormat>& units) const {
  std::map<int, std::string> lineUp;
  for (int index = 0; index < SlotLimit(); ++index) {
    const auto line = std::ranges::find(units, index, &ContainerTeamFormat::slotIndex);
    const std::string form = line == units.end() ? "" : AdmittedForm(line->id);
    const auto isSame = [&form](const auto& other) { return DataUnitQuery::CompareMainID(other.second, form); };
    if (!form.empty() && IsWelcome(form, index) && std::ranges::none_of(lineUp, isSame)) lineUp[index] = form;
  }
  return lineUp;
}

// From the last place to the first, so that who is named twice ends up on the first.
void UnitCollectorBase::ImportTeamFormat(const std::vector<ContainerTeamFormat>& units) {
  for (int index = SlotLimit() - 1; index >= 0; --index) {
    const auto line = std::ranges::find(units, index, &ContainerTeamFormat::slotIndex);
    // A special place that is closed holds copies, which come and go with their copier.
    if (line == units.end() || (castleSlotButtons[index]->slotType == SlotType::Spacial && !IsOpen(index))) continue;
    chosen_.erase(index);
    if (const std::string form = AdmittedForm(line->id); !form.empty()) Choose(form, index);
  }
}

void UnitCollectorBase::ForgetLineUp() {
  chosen_.clear();
  FollowChoice();
}

// --- The castle

void UnitCollectorBase::Settle(bool isCard) {
  FollowChoice();
  for (const auto& [index, id] : std::map(chosen_)) {
    if (!MayStand(id, index) && (isCard || RecordedPlace(id) == index)) FindNewPlace(index);
  }
  FollowChoice();
  RecordPlaces();
}

std::string_view UnitCollectorBase::Expected(int index) const {
  const auto choice = chosen_.find(index);
  return choice != chosen_.end() && MayStand(choice->second, index) ? choice->second : std::string_view();
}

void UnitCollectorBase::FollowChoice() {
  for (int index = SlotLimit() - 1; index >= 0; --index) {
    if (!Occupant(index).empty() && Occupant(index) != Expected(index)) Vacate(index);
  }
  for (int index = SlotLimit() - 1; index >= 0; --index) {
    if (Occupant(index) != Expected(index)) Man(index, chosen_.at(index));
  }
}

void UnitCollectorBase::FindNewPlace(int lost) {
  const std::string id = chosen_.at(lost);
  const auto isWelcomeOn = [&](int index) { return IsWelcome(id, index); };
  if (!isWelcomeOn(lost)) chosen_.erase(lost);
  // A hero whom the player has just lent, for one, needs no notice.
  if (std::ranges::none_of(std::views::iota(0, SlotLimit()), isWelcomeOn)) return;
  std::vector<int> free;
  for (int index = 0; index < SlotLimit(); ++index) {
    if (!chosen_.contains(index) && MayStand(id, index)) free.push_back(index);
  }
  if (!free.empty()) return Choose(id, std::ranges::min(free, {}, [lost](int index) { return std::abs(index - lost); }));
  if (UINotificationManager::Instance)
    UINotificationManager::Instance->OpenNotification(fmt::format("{} has no place on the castle", ExhibitOf(id)->name));
}
