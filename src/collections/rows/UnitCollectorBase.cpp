#include "collections/rows/UnitCollectorBase.h"

#include <algorithm>

#include "app/Upstairs.h"
#include "app/helpers/IfPresent.h"
#include "collections/formations/UITeamFormat.h"
#include "player/saving/SaveDataManager.h"

namespace {

bool IsOpenByLevel(const UISlotbuttonUnitBase* button) { return button->slotType == SlotType::Normal && button->IsUnlocked(); }

}  // namespace

void UnitCollectorBase::OnCreate() {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) button->Tapped.Add(this, &UnitCollectorBase::OnSlotTapped);
}

int UnitCollectorBase::SlotCount() const { return static_cast<int>(std::ranges::count_if(castleSlotButtons, IsOpenByLevel)); }

void UnitCollectorBase::AddCastleSlot(bool isInit) {
  if (AddUnitSlot(SlotType::Normal) >= 0 && !isInit) AnnounceNewSlot();
}

void UnitCollectorBase::RemoveCastleSlot() {
  const auto last = std::find_if(castleSlotButtons.rbegin(), castleSlotButtons.rend(), IsOpenByLevel);
  if (last != castleSlotButtons.rend()) RemoveUnitSlot((*last)->buttonIndex);
}

void UnitCollectorBase::UpdateSlot(int castleLevel, bool isInit) {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) button->SetCastleLevel(castleLevel);
  IUnitCollectorSlots::UpdateSlot(castleLevel, isInit);
}

int UnitCollectorBase::AddUnitSlot(SlotType slotType) {
  for (UISlotbuttonUnitBase* button : castleSlotButtons) {
    if (button->slotType != slotType || button->IsUnlocked()) continue;
    button->SetUnlocked(true);
    return button->buttonIndex;
  }
  return -1;
}

void UnitCollectorBase::RemoveUnitSlot(int index) {
  if (!HasSlot(index)) return;
  castleSlotButtons[index]->SetUnlocked(false);
  OnSlotClosed(index);
}

void UnitCollectorBase::SuggestTutorial(PhaseNavigator phase) { Upstairs::OfferTutorial(phase, 0.5f); }

void UnitCollectorBase::SaveFormat() {
  IfPresent(&UITeamFormat::SaveCurrentFormat);
  if (SaveDataManager::Instance) SaveDataManager::Instance->PreSaveOnCloudStorage(true);
}
