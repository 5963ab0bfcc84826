#include "app/Upstairs.h"
#include "app/helpers/Extension.h"
#include "app/helpers/IfPresent.h"
#include "battle/camera/CameraControl.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/phases/GameState.h"
#include "bosses/screens/UIWorldBossPanel.h"
#include "bosses/screens/WorldBossVFXButton.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/formations/UITeamFormat.h"
#include "community/analytics/PlayTime.h"
#include "community/logs/BugHandle.h"
#include "community/logs/UILogFile.h"
#include "community/profile/PlayerProfileUrl.h"
#include "community/profile/UIPlayerProfile.h"
#include "definitions/units/DataPlayerTownArcher.h"
#include "live/QuestControl.h"
#include "live/autobattle/AutoBattleTimeSystem.h"
#include "live/tutorial/NavigatorCondition.h"
#include "town/buffs/PermanentStatsCollect.h"
#include "town/buildings/BuildingCollectControl.h"

namespace Upstairs {

float Mana() { return ManaPlayer::Instance ? ManaPlayer::Instance->currentMana : 0; }

void SpendMana(float amount) { IfPresent(&ManaPlayer::DecreaseMana, amount); }

void AddAutoBattleMinutes(int minutes) { IfPresent(&AutoBattleTimeSystem::AddTime, 0, minutes, 0); }

void CurrencySpent(CostType type, int amount) {
  if (type == CostType::Crystal) IfPresent(&QuestControl::CheckUseCrystal, amount);
  if (type == CostType::Coin) IfPresent(&QuestControl::CheckUseCoin, amount);
  if (type == CostType::SkillPoint) IfPresent(&QuestControl::CheckUseSkillPoint, amount);
}

void RemoveBoosts() {
  IfPresent(&GamePlayTimeController::SetSpeedUnitBuff, 0);
  IfPresent(&GamePlayTimeController::SetSpeedPermanentBuff, 0);
  IfPresent(&PermanentStatsCollect::OnBoostsRemoved);
  if (ManaPlayer* mana = ManaPlayer::Instance) {
    mana->manaBoost = ManaPlayer::kUsualBoost;
    mana->Init();
  }
}

void ApplyLastingBoosts() { IfPresent(&PermanentStatsCollect::ExecuteSystemBuffs); }

bool IsTownArcher(std::string_view unitID) {
  const TownArchersCollectorControl* archers = TownArchersCollectorControl::Instance;
  return archers && !archers->townArcherList.empty() && archers->dataPlayerTownArcher->unitID == unitID;
}

void RaiseTownArchers(int levels) { TownArchersCollectorControl::Instance->JustLevelUp(levels); }

void WaveUnlocksChecked() {
  IfPresent(&BuildingCollectControl::UnlockBuilding);
  UIWorldBossPanel::UnlockWorldBoss();
}

void SaveLineUp() { IfPresent(&UITeamFormat::SaveCurrentFormat); }

void SaveDeleted() {
  IfPresent(&UILogFile::DeleteSaveLog);
  IfPresent(&LogWavePlayTime::ResetWave);
  NavigatorCondition::ResetSave();
}

bool IsInBattle() {
  const bool isResting = !GameState::Instance || GameState::Is(StateGame::PreparePhase);
  return !isResting || AutoBattleTimeSystem::IsOn() || Extension::IsCurrentBattleMode(BattleMode::PVPMode);
}

void ShowPlayerName(const std::string& name) { IfPresent(&UIPlayerProfile::DisplayPlayerName, name); }

void ShowPlayerPicture(const std::string& url) { IfPresent(&UIPlayerProfile::DisplayProfileImage, url); }

std::string StockPictureOf(const std::string& userId) { return PlayerProfileUrl::GetURLPic(userId); }

void PanelOpened() {
  IfPresent(&CameraControl::SetCanMove, false);
  IfPresent(&WorldBossVFXButton::CallDisableVFX);
}

void PanelClosed() {
  IfPresent(&CameraControl::SetCanMove, true);
  IfPresent(&WorldBossVFXButton::CallDisplayVFX);
}

// Battles begin and end through here, and the tutorial only looks on.
void OfferTutorial(PhaseNavigator step, float delay) {
  Guard("tutorial", nullptr, [&] { IfPresent(&NavigatorCondition::CallCheckNavigator, step, delay); });
}

void ErrorCaught(std::string_view message, std::string_view tag) { IfPresent(&BugHandle::LogByTryCatch, message, tag); }

}  // namespace Upstairs
