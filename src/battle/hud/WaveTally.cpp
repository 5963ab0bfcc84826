/*
 * Finds a wave's gains by subtraction: the currency totals are noted when the playing phase begins
 * and taken from the present ones on request.
 */
#include "battle/hud/WaveTally.h"

#include "battle/field/CollectDataAllUnit.h"
#include "battle/phases/GameState.h"
#include "battle/waves/EnemySpawnController.h"
#include "battle/waves/T_WaveControl.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

WaveTally::Gains EverReceived() {
  const StarterCurrency& total = CurrencyStorages::Instance->currencyStack;
  // Experience stays 0 here, because Gained reads it straight from SumWaveExp.
  return {total.Coin, total.Crystal, 0};
}

}  // namespace

void WaveTally::OnStart() {
  if (!GameState::Instance) return;
  GameState::Instance->PlayingPhase.Add(this, [this] {
    wave_ = T_WaveControl::instance->WaveCurrent();
    atStart_ = EverReceived();
  });
}

WaveTally::Gains WaveTally::Gained() const {
  const Gains now = EverReceived();
  return {now.coins - atStart_.coins, now.crystals - atStart_.crystals, CurrencyStorages::Instance->SumWaveExp};
}

int WaveTally::Enemies() {
  const EnemySpawnController& spawner = *EnemySpawnController::Instance;
  return spawner.amountEnemies + spawner.amountEnemyByWaveSkill;
}

int WaveTally::EnemiesLeft() {
  const auto onField = static_cast<int>(CollectDataAllUnit::Instance->GetMyListAliveSummoned(UnitTag::Enemy).size());
  const int toCome = EnemySpawnController::Instance->amountEnemies - EnemySpawnController::Instance->count;
  // With 20 enemies planned, 15 counted and 4 on the field, 5 + 4 = 9 are left. The clamp keeps
  // extra enemies on the field from exceeding the total.
  return std::clamp(toCome + onField, 0, Enemies());
}
