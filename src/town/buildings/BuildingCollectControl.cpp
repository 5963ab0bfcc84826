#include "town/buildings/BuildingCollectControl.h"

#include "app/Upstairs.h"
#include "app/debug/PlayerHistory.h"
#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UINotificationManager.h"
#include "app/sound/SoundControl.h"
#include "app/widgets/UINotificationPoint.h"
#include "battle/effects/ParticleManager.h"
#include "battle/hud/T_MainGamePanel.h"
#include "collections/rows/UISlotbuttonUnitBase.h"
#include "collections/unlocks/UINewUnlockPanel.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "player/saving/SaveDataManager.h"
#include "player/units/PlayerContainer.h"
#include "town/buildings/BuildingData.h"
#include "town/buildings/BuildingSkeletonController.h"

namespace {

// About as long as the camera takes to leave the town.
constexpr float kFadeSeconds = 1;

void SaveOnSlot(int slot, const std::string& id) {
  PlayerContainer::Instance->SaveBuildingPlayerOnSlot(BuildingType::TownBuilding, slot, id);
}

}  // namespace

void BuildingCollectControl::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kBuildings);
  std::ranges::stable_sort(prefabBuildingList, {}, [](const BuildingData* building) { return building->data->param; });
  buildingOnMapList_.resize(castleSlotButtons.size());
}

void BuildingCollectControl::OnClodDataLoaded() {
  isReloading_ = true;
  for (BuildingData* building : Standing()) building->UnEquipBuilding();
  isReloading_ = false;

  LoadOnSlots();
  specialBuilding->buildingSkeletonController->StandAt(layout.market);
  specialBuilding->EquipBuilding();
  CheckSlotBlank();
  UnlockBuilding();
}

void BuildingCollectControl::LoadOnSlots() {
  if (PlayerContainer::Instance->townBuildingContainer.empty()) SaveOnSlot(0, instanceDefaultFirst->uniqueID());
  for (const auto& [id, slot] : std::vector(PlayerContainer::Instance->townBuildingContainer)) {
    if (slot == kNotPlaced || id.empty() || id == "NULL" || id == "none") continue;
    BuildingData* building = Find(id);
    if (!building) {
      Log::Warning("selectedObj == null {}", id);
    } else if (slot < 0 || slot >= SlotCount() || BuildingOn(slot)) {
      Log::Warning("{} cannot stand on place {}", id, slot);
    } else {
      SetBuildingOnGame(*building, slot);
    }
  }
}

std::span<const int> BuildingCollectControl::LevelUnlock() const { return DataUnitUnlock::UNLOCK_SLOT_BUILDING; }

void BuildingCollectControl::AddCastleSlot(bool isInit) {
  if (currentCastleSlot_ == std::ssize(castleSlotButtons)) return;
  castleSlotButtons[currentCastleSlot_++]->SetUnlocked(true);
  if (isInit) return;
  UINotificationManager::Instance->OpenNotification(NotificationPanel::Ribbon, "Slot Building Unlock", 1.2f, 0.5f, RibbonTone::GoodNews);
  UINewUnlockPanel::Instance->OpenPanel("Add 1 Building slot on town", false,
                                        [] { Upstairs::OfferTutorial(PhaseNavigator::UnlockSlotBuilding, 0.5f); });
  CheckSlotBlank();
}

void BuildingCollectControl::RemoveCastleSlot() { castleSlotButtons[--currentCastleSlot_]->SetUnlocked(false); }

BuildingData* BuildingCollectControl::Find(std::string_view id) const {
  for (BuildingData* building : prefabBuildingList)
    if (building->uniqueID() == id) return building;
  return nullptr;
}

bool BuildingCollectControl::IsFindGlobalPower() const { return instanceDefaultFirst->IsActive(); }

bool BuildingCollectControl::AddBuildingToSlot(BuildingData& building, int slot) {
  if (!building.IsUnLock() || slot < 0 || slot >= SlotCount() || BuildingOn(slot)) return false;
  building.UnEquipBuilding();
  // A record that the load has passed over must not win the place back at the next one.
  for (PlayerBuildingContainer& record : PlayerContainer::Instance->townBuildingContainer)
    if (record.slot == slot) record.slot = kNotPlaced;
  SaveOnSlot(slot, building.uniqueID());
  SetBuildingOnGame(building, slot);
  PlayerHistory::Note("Equip Building  " + building.nameObject());
  SaveDataManager::Instance->SaveSoon();
  CheckSlotBlank();

  building.buildingSkeletonController->AnimationSpell();
  EffectBuildingVFX(slot);
  IfPresent(&SoundControl::PlayUISound, Sound("build"));
  return true;
}

void BuildingCollectControl::SetBuildingOnGame(BuildingData& building, int slot) {
  buildingOnMapList_[slot] = &building;
  castleSlotButtons[slot]->SetOccupied(true);
  building.buildingSkeletonController->StandAt(layout.places[slot]);
  building.buildingSkeletonController->Show();
  building.EquipBuilding();
}

void BuildingCollectControl::SaveUnEquip(const BuildingData& building) {
  for (int slot = 0; slot < std::ssize(buildingOnMapList_); ++slot) {
    if (BuildingOn(slot) != &building) continue;
    buildingOnMapList_[slot] = nullptr;
    castleSlotButtons[slot]->SetOccupied(false);
    if (isReloading_) return;
    SaveOnSlot(kNotPlaced, building.uniqueID());
    SaveDataManager::Instance->SaveSoon();
    EffectBuildingVFX(slot);
    CheckSlotBlank();
  }
}

void BuildingCollectControl::EffectBuildingVFX(int slot) const {
  ParticleManager::InstantiateParticle(Effect("town/built"), layout.places[slot].position);
}

void BuildingCollectControl::CheckSlotBlank() {
  int blank = 0;
  for (int slot = 0; slot < SlotCount(); ++slot) blank += !BuildingOn(slot);
  notificationPoint->SetPoint(blank);
}

// Most buildings can be had before the town has room for them.
void BuildingCollectControl::UnlockBuilding() {
  const bool hasNextPlace = notificationPoint->Point() == 0 && SlotCount() < std::ssize(LevelUnlock());
  const std::string note = hasNextPlace ? fmt::format("Room in town from castle level {}", LevelUnlock()[SlotCount()]) : "";
  for (const BuildingData* building : prefabBuildingList)
    if (building->data->param != 0 && building->IsUnLock())
      UINewUnlockPanel::Instance->AnnounceOnce({.name = building->nameObject(), .figure = building->data->figure}, note);
}

std::vector<BuildingData*> BuildingCollectControl::Standing() const {
  std::vector<BuildingData*> standing;
  for (auto slot = buildingOnMapList_.rbegin(); slot != buildingOnMapList_.rend(); ++slot)
    if (*slot) standing.push_back(*slot);
  if (specialBuilding->IsActive()) standing.push_back(specialBuilding);
  return standing;
}

void BuildingCollectControl::OnPreparePhase() {
  scenery->SetActive(true);
  if (!grounds->IsActive()) return;
  for (const BuildingData* building : Standing()) building->buildingSkeletonController->Show();
}

void BuildingCollectControl::OnGamePlayingPhase() {
  // A wide screen would show the mine beside the castle on the ice and the lava.
  scenery->SetActive(!Extension::IsCurrentBattleMode(BattleMode::Map));
  for (const BuildingData* building : Standing()) building->buildingSkeletonController->Hide(kFadeSeconds);
}

void BuildingCollectControl::WorldMapOpening(bool isOpening) {
  grounds->SetActive(!isOpening);
  for (const BuildingData* building : Standing())
    isOpening ? building->buildingSkeletonController->Hide(0) : building->buildingSkeletonController->Show();
}

void BuildingCollectControl::TurnToTown() {
  if (T_MainGamePanel* screen = T_MainGamePanel::Instance; screen && !screen->isTown) screen->MoveCamera();
}
