#include "bosses/waveskills/SystemSkillsManager.h"

#include <algorithm>
#include <cmath>
#include <ranges>
#include <vector>

#include "app/helpers/Extension.h"
#include "app/helpers/JMath.h"
#include "battle/waves/T_WaveControl.h"
#include "battle/waves/WaveConfig.h"
#include "bosses/worldmap/WorldMapSystem.h"
#include "definitions/lands/WorldMapLandData.h"
#include "engine/data/Assets.h"

namespace SystemSkillsManager {
namespace {

const WaveSkillPools& Pools() {
  static const WaveSkillPools kNone;
  const auto* pools = Assets::Load<WaveSkillPools>(WaveSkillPools::path);
  return pools ? *pools : kNone;
}

// Adds so many of those in the pool that the wave has unlocked, or all of them.
void SelectSkills(Skills& pick, const Skills& pool, int amount, int waveRef) {
  Skills open;
  for (const DataTypeWaveSkill* skill : pool | std::views::reverse) {
    if (skill && skill->IsUnlockSkill(waveRef)) open.push_back(skill);
  }
  const int count = static_cast<int>(open.size());
  if (count == 0 || amount <= 0) return;
  const std::vector<int> drawn = Extension::RandomIndexSelects(count, SeedType::WaveSystem, std::min(amount, count));
  for (const int index : drawn | std::views::reverse) pick.push_back(open[index]);
}

}  // namespace

int GetWaveReference() {
  const T_WaveControl& waves = *T_WaveControl::instance;
  if (Extension::IsCurrentBattleMode(BattleMode::WorldBoss)) return waves.waveConfig->GetWaveRefWorldBoss();
  return Extension::IsCurrentBattleMode(BattleMode::Map) ? WorldMapSystem::Instance->GetLand()->levelWaveMonsters : waves.WaveCurrent();
}

int GetMaxBuff(int waveRef) { return JMath::JRoundToInt(std::log10(static_cast<float>(std::max(waveRef, 1)))) + 1; }

Skills PickupSkillsWaveByBattleMode(BattleMode mode, int waveRef, const WorldMapLandData* land) {
  const WaveSkillPools& pools = Pools();
  Skills pick;
  if (mode != BattleMode::Map && mode != BattleMode::WorldBoss) {
    SelectSkills(pick, pools.normalWaveSkills, GetMaxBuff(waveRef), waveRef);
  } else if (land && !land->customWaveSkills.empty()) {
    pick = land->customWaveSkills;
    std::erase(pick, nullptr);
  } else if (land) {
    const int total = mode == BattleMode::Map ? land->maxWaveSkills : GetMaxBuff(waveRef);
    if (const auto zone = pools.zoneWaveSkills.find(land->zone); zone != pools.zoneWaveSkills.end())
      SelectSkills(pick, zone->second, total - land->GetAmountNormalWaveSkills(), waveRef);
    SelectSkills(pick, pools.normalWaveSkills, land->GetAmountNormalWaveSkills(), waveRef);
  }
  return pick;
}

const DataTypeWaveSkill* Find(std::string_view id) {
  const WaveSkillPools& pools = Pools();
  const DataTypeWaveSkill* found = Extension::FindObjectIdentity(pools.normalWaveSkills, id);
  for (const auto& [zone, pool] : pools.zoneWaveSkills) {
    if (!found) found = Extension::FindObjectIdentity(pool, id);
  }
  return found;
}

}  // namespace SystemSkillsManager
