#include "bosses/worldmap/PlayerMapProgress.h"

#include <algorithm>
#include <iterator>
#include <vector>

#include "app/helpers/IfPresent.h"
#include "definitions/stores/DataWorldMapPoints.h"
#include "definitions/types/Cost.h"
#include "engine/data/SaveFile.h"
#include "player/document/CloudRecords.h"
#include "player/document/FB_SaveData.h"
#include "player/document/SaveData.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/PlayerActivityCount.h"
#include "player/saving/SaveDataController.h"
#include "player/units/PlayerUnlockUnit.h"
#include "player/wallet/CurrencyStorages.h"
#include "player/wallet/CurrencyTime.h"

namespace {

// The earliest versions kept each land's level under this and its id.
constexpr char kPrefixSave[] = "WorldMapLandUpgrade";

FB_WorldMapProgress* SelectData(FB_SaveData& document, const std::string& id) {
  const auto found = std::ranges::find(document.Player_WorldMapProgresses, id, &FB_WorldMapProgress::id);
  return found == document.Player_WorldMapProgresses.end() ? nullptr : &*found;
}

FB_WorldMapProgress& ConquerLand(FB_SaveData& document, const WorldMapLandData& land) {
  FB_WorldMapProgress* record = SelectData(document, land.idPoint);
  if (!record) record = &document.Player_WorldMapProgresses.emplace_back(FB_WorldMapProgress{land.idPoint, MapSpotStatus::None, 1});
  if (land.mapSpotType == MapSpotType::Conquer) record->mapSpotStatus = MapSpotStatus::Conquer;
  return *record;
}

}  // namespace

void PlayerMapProgress::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kLands);
}

void PlayerMapProgress::OnClodDataLoaded() {
  FB_SaveData* document = document_.Attach();
  if (!document) return;
  const std::map<std::string, int> onDevice = SaveData::WorldMapLandUpgrades.Get();
  landUpgrade_.clear();
  for (const std::string& id : document->WorldMapProgresses) {
    const FB_WorldMapProgress* record = SelectData(*document, id);
    const int level = record                  ? record->levelUpgarde
                      : onDevice.contains(id) ? onDevice.at(id)
                                              : SaveFile::Default().Get(kPrefixSave + id, 1);
    landUpgrade_[id] = std::clamp(level, 1, WorldMapLandData::kMaxLevel);
  }
  CurrencyPermanentBenefitLoad();
}

std::optional<int> PlayerMapProgress::GetLandLevel(const std::string& id) const {
  const auto found = landUpgrade_.find(id);
  return found == landUpgrade_.end() ? std::nullopt : std::optional(found->second);
}

void PlayerMapProgress::MapPassed(const WorldMapLandData& land) {
  FB_SaveData* document = document_.Get();
  if (!document) return;
  IfPresent(&PlayerUnlockUnit::UnlockUnits, land.benefitKeys);
  if (IsLandConquered(land)) return;
  document->WorldMapProgresses.push_back(land.idPoint);
  landUpgrade_[land.idPoint] = ConquerLand(*document, land).levelUpgarde;
  CurrencyPermanentBenefitLoad();
  PlayerActivityCount::AddActivity(Priority::Normal);
}

void PlayerMapProgress::UpgradeLand(const WorldMapLandData& land, int add) {
  FB_SaveData* document = document_.Get();
  if (!document || !IsLandConquered(land)) return;
  int& level = landUpgrade_[land.idPoint];
  level = std::min(level + add, WorldMapLandData::kMaxLevel);
  ConquerLand(*document, land).levelUpgarde = level;
  SaveData::WorldMapLandUpgrades.Set(landUpgrade_);
  CurrencyPermanentBenefitLoad();
}

bool PlayerMapProgress::BuyUpgrade(const WorldMapLandData& land) {
  const std::optional<int> level = GetLandLevel(land.idPoint);
  if (!document_.Get() || !level || *level >= WorldMapLandData::kMaxLevel) return false;
  if (!CurrencyStorages::Instance->PayCostCurrency(land.upgradeCostStart.costType, land.GetCostUpgrade(*level))) return false;
  UpgradeLand(land, 1);
  return true;
}

// A land that the game no longer has keeps its level, but pays nothing.
void PlayerMapProgress::CurrencyPermanentBenefitLoad() {
  std::vector<Cost> incomes;
  for (const auto& [id, level] : landUpgrade_) {
    if (const WorldMapLandData* land = DataWorldMapPoints::Instance().Find(id))
      std::ranges::copy(land->RewardPermanent(level), std::back_inserter(incomes));
  }
  IfPresent(&CurrencyTime::UpdateCurrencyTime, incomes);
  Changed.Raise();
}
