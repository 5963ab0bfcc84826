#include "community/logs/BugHandle.h"

#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionTime.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UINotificationManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/CheckGamePlayTools.h"
#include "battle/phases/GameState.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "collections/heroes/HeroCollectorControl.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "collections/towers/TowerCollectorControl.h"
#include "community/logs/LocalLogs.h"
#include "definitions/abilities/DataAbility.h"
#include "definitions/units/DataUnitTier.h"

namespace {

constexpr float kNearlyAll = 0.98f;
// On the watchdog's clocks.
constexpr float kLongestEmptyField = 5, kLongestWithoutSpawn = 55, kLongestWithoutHit = 30;

}  // namespace

void BugHandle::OnStart() { GameState::Instance->PreparePhase.Add(this, &BugHandle::ResetTimers); }

void BugHandle::LogByTryCatch(std::string_view message, std::string_view idError) {
  if (!isSaveLogTryCatch) return;
  if (LogBug::Instance) LogBug::Instance->WriteLog(fmt::format("[TryCatch] {} {}", idError, message));
  IfPresent(&LogErrorPlayer::LogError, ErrorLogType::System, message);
}

void BugHandle::CheckUnitTakeDamage(const std::vector<std::string>& allUnitName) {
  const auto dealsDamage = [](const DataAbility* ability) { return ability->skillType == SkillType::Damage; };
  const TierUnitCollector* rows[] = {HeroCollectorControl::Instance, TowerCollectorControl::Instance, LeaderCollectorControl::Instance};
  for (const TierUnitCollector* row : rows) {
    for (const UIUnitSlot* slot : row->slots) {
      if (!slot->IsUse() || std::ranges::none_of(slot->data->dataAbilityUnits, dealsDamage)) continue;
      const std::string& name = slot->data->unitName;
      if (std::ranges::count(allUnitName, name) == 0) LogBug::Instance->WriteLog(name + " not take damage");
    }
  }
}

void BugHandle::OnLateUpdate() {
  // A simulation may well have a hero who hits nobody, or enemies who never come.
  if (ExtensionTime::IsSkipFrame(2) || CheckGamePlayTools::simulation) return;
  if (isHandleWavePlaying && GameState::IsPlaying()) CheckWave();
  if (isCheckUnitActive && GameState::IsPlaying()) CheckUnitActivity();
}

void BugHandle::CheckWave() {
  const EnemySpawnController& spawner = *EnemySpawnController::Instance;
  if (Extension::IsCurrentBattleMode(BattleMode::WorldBoss) || T_WaveControl::instance->waveConfig->isTestWave) return;
  if (spawner.PercentWave() < kNearlyAll) {
    if ((timeSpawnEnemy_ += Time::Delta()) <= kLongestWithoutSpawn) return;
    JDebug::SetMessageColor(fmt::format("Spawn Enemy Bug timeSpawnEnemy {}", timeSpawnEnemy_), JDebug::kRed);
    Leave(ErrorLogType::Normal, "Spawn Enemy Bug", "Spawn Enemy Bug ");
  } else if (spawner.IsSummonFinished && CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).empty()) {
    if ((timeCountEndWave_ += Time::Delta()) <= kLongestEmptyField) return;
    JDebug::SetMessageColor(fmt::format("Wave Play Bug Bug {}", timeCountEndWave_), JDebug::kRed);
    Leave(ErrorLogType::Normal, "Wave Play Bug", "Wave Play Bug");
  }
}

void BugHandle::CheckUnitActivity() {
  constexpr char kText[] = " Unit in game not activity on playing phase ";
  if (timeUnitActivity_ > kLongestWithoutHit) return Leave(ErrorLogType::Unit, kText, kText);
  timeUnitActivity_ += Time::Delta();
}

void BugHandle::Leave(ErrorLogType type, std::string_view text, std::string_view ribbon) {
  if (LogBug::Instance) LogBug::Instance->WriteLog(text);
  IfPresent(&LogErrorPlayer::LogError, type, text);
  ShowRibbon(ribbon);
  T_WaveControl::instance->ExitBattle();
  ResetTimers();
}
