#include "devtools/simulate/DevBuildingCustomSave.h"

#include "app/helpers/JDebug.h"
#include "devtools/simulate/DocumentSlots.h"
#include "player/document/FB_SaveData.h"

namespace {

std::string FileOf(int slot) { return fmt::format("BuildingSave{}.sav", slot); }

void TakeTown(FB_SaveData& running, FB_SaveData stored) {
  running.TownBuildingContainers = std::move(stored.TownBuildingContainers);
  running.BuildingBuffContainers = std::move(stored.BuildingBuffContainers);
  running.SummoningGems = std::move(stored.SummoningGems);
  running.Treasures = std::move(stored.Treasures);
  running.ArcherLab = std::move(stored.ArcherLab);
}

}  // namespace

void DevBuildingCustomSave::SaveBuilding() const {
  if (DocumentSlots::Store(FileOf(slot))) JDebug::SetMessageColor(fmt::format("Save building #{}", slot), JDebug::kGreen);
}

void DevBuildingCustomSave::LoadBuilding() const {
  if (DocumentSlots::Restore(FileOf(slot), TakeTown)) JDebug::SetMessageColor(fmt::format("Load building #{}", slot), JDebug::kGreen);
}
