#include "town/buildings/BuildingData.h"

#include "app/debug/PlayerHistory.h"
#include "app/debug/Tester.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/widgets/ButtonDynamic.h"
#include "community/analytics/CloudAnalyticsLogController.h"
#include "player/document/FB_SaveData.h"
#include "player/saving/SaveDataController.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buildings/BuildingCollectControl.h"

bool BuildingData::IsUnLock() const {
  if (data->lock == BuildingLock::None || (Tester::Instance && Tester::Instance->isUnlockBuilding)) return true;
  const FB_SaveData* document = SaveDataController::TemporarySave();
  if (!document) return false;
  switch (data->lock) {
    case BuildingLock::CastleLevel:
      return document->CastleLevel >= data->param;
    case BuildingLock::ArcherLevel:
      return document->ArcherLevel >= data->param;
    case BuildingLock::Wave:
      return document->Wave >= data->param;
    default:
      return CurrencyStorages::Instance->Level() >= data->param;
  }
}

void BuildingData::EquipBuilding() {
  object().SetActive(true);
  if (shortcut) shortcut->Visible(true);
  OnEquip();
  JDebug::SetMessageColor("EquipBuilding " + nameObject(), JDebug::kCyan);
}

void BuildingData::UnEquipBuilding() {
  if (!IsActive()) return;
  BuildingCollectControl& town = *BuildingCollectControl::Instance;
  OnUnEquip();
  if (!town.IsReloading()) {
    OnRemovedByPlayer();
    PlayerHistory::Note("UnEquip Building  " + nameObject());
  }
  town.SaveUnEquip(*this);
  if (shortcut) shortcut->Visible(false);
  object().SetActive(false);
}

void BuildingData::Enter() {
  BuildingCollectControl::TurnToTown();
  OpenPanel();
  IfPresent(&CloudAnalyticsLogController::SentLogBuildingOpenPanel, nameObject());
}
