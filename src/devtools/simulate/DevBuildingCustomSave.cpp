#include "devtools/simulate/DevBuildingCustomSave.h"

#include "app/helpers/JDebug.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/unlocks/DataUnitUnlock.h"
#include "engine/data/SaveFile.h"
#include "player/units/PlayerUnitContainer.h"

namespace {

struct Shelf {
  const char* equipKey;
  const char* levelKey;
  int places;
};
constexpr Shelf kShelves[] = {{"Hv_GemEquip", "Hv_GemLv", 2}, {"Hv_treasureEquip", "Hv_treasureLv", 4}};

std::string FileOf(int slot) { return fmt::format("BuildingSave{}.sav", slot); }

struct Copier {
  const SaveFile& from;
  SaveFile& to;

  // Gives the value, which is not copied if it is the one that stands for none.
  template <class T>
  T Copy(const std::string& key, const T& absent) const {
    const T value = from.Get(key, absent);
    if (value != absent) to.Set(key, value);
    return value;
  }

  void CopyTown() const {
    for (size_t i = 0; i < DataUnitUnlock::UNLOCK_SLOT_BUILDING.size(); ++i) Copy(fmt::format("Building{}", i), kNotPlaced);
    to.Set("BuildingBuffContainers", from.Values().value("BuildingBuffContainers", Json::array()));
    to.Set("ArrowLab", from.Get<std::string>("ArrowLab"));
    for (const Shelf& shelf : kShelves)
      for (int place = 0; place < shelf.places; ++place)
        if (const std::string id = Copy(fmt::format("{}{}", shelf.equipKey, place), std::string()); !id.empty())
          Copy(shelf.levelKey + id, 0);
    for (const DataSummonedUnit* enemy : ReadDataAllSummonedStore::Instance().GetSummonedGroup(true))
      for (const char* stat : {"Damage", "CriChance", "CriDamage"}) Copy("EnemyStats" + enemy->unitName + stat, 0);
  }

  void CopyAllLevels() const {
    for (const auto& entry : from.Values().items())
      for (const Shelf& shelf : kShelves)
        if (entry.key().starts_with(shelf.levelKey)) Copy(entry.key(), 0);
  }
};

}  // namespace

void DevBuildingCustomSave::SaveBuilding() const {
  SaveFile::Delete(FileOf(slot));
  JDebug::SetMessageColor(fmt::format("Save building #{}", slot), JDebug::kGreen);
  const Copier copier{SaveFile::Default(), SaveFile::Open(FileOf(slot))};
  copier.CopyTown();
  copier.CopyAllLevels();
}

void DevBuildingCustomSave::LoadBuilding() const {
  if (!SaveFile::Exists(FileOf(slot))) return Log::Error("There is no {}", FileOf(slot));
  JDebug::SetMessageColor(fmt::format("Load building #{}", slot), JDebug::kGreen);
  Copier{SaveFile::Open(FileOf(slot)), SaveFile::Default()}.CopyTown();
}
