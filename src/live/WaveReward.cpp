#include "live/WaveReward.h"

#include "app/debug/PlayerHistory.h"
#include "app/helpers/IfPresent.h"
#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/phases/GameState.h"
#include "bosses/worldmap/PlayerMapProgress.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "definitions/random/RandomSystemSeed.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/items/ExtensionItem.h"
#include "town/treasures/TreasureMechanic.h"

namespace {

constexpr int kBossWaveInterval = 5;

bool Lucky(float percent) { return RandomSystemSeed::Random(SeedType::ItemDrop, percent); }

void Pay(CostType type, int64_t amount) {
  if (CurrencyStorages::Instance) CurrencyStorages::Instance->AddCurrency(type, amount, Gain::Loot);
}

}  // namespace

void WaveReward::OnStart() { GameState::Instance->EndPhase.Add(this, &WaveReward::RemoveBuff); }

void WaveReward::RewardEndNormalWave(int wave) {
  AddCoin(wave);
  AddCrystalEndWave(wave);
  AddItemWave(wave);
}

void WaveReward::RewardEndLandWave() {
  const WorldMapLandData& land = *WorldMapSystem::Instance->GetLand();
  ExtensionItem::AddItemsByItemPacks(land.rewardFirstClear);
  PlayerMapProgress::Instance->MapPassed(land);
}

void WaveReward::AddItemWave(int wave) {
  IfPresent(&TreasureMechanic::IsDraftHammer, wave);
  IfPresent(&TreasureMechanic::IsMysteryBox, wave);
}

void WaveReward::AddCoin(int waveEnd) {
  if (!Lucky(chanceExtraCoin)) return;
  const float amount = JMath::JUnitPercent(percentAddCoin) * static_cast<float>(FormulaCurrency::GetPoolCoinInWave(waveEnd));
  Pay(CostType::Coin, Saturate<int64_t>(amount));
  PlayerHistory::Note(fmt::format("Extra Reward Coin End Wave : {}", amount));
}

void WaveReward::AddCrystalEndWave(int waveEnd) {
  int crystals = waveEnd % kBossWaveInterval == 0 ? 2 : 1;
  if (Lucky(chanceExtraCrystal + crystalDropChance)) {
    const int extra = JMath::JRoundToInt(JMath::JUnitPercent(percentAddCrystal) * static_cast<float>(crystals));
    PlayerHistory::Note(fmt::format("Extra Reward crystal End Wave : {}", extra));
    crystals += extra;
  }
  Pay(CostType::Crystal, crystals);
}

void WaveReward::AddCrystalSkill(float chance, int amount) {
  if (!Lucky(crystalDropChance + chance)) return;
  if (RandomSystemSeed::Random(SeedType::SkillSystem, 0.5f)) ++amount;
  Pay(CostType::Crystal, amount);
  JDebug::SetMessageColor(fmt::format("Bonus Crystal Ability + {}", amount), JDebug::kMagenta);
}
