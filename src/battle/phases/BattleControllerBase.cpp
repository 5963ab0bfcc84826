/*
 * Logs each hit under the side that dealt it and works out totals only when asked. GetMyDataGroup
 * groups one side's log by attacker, and GetMVP turns the player's groups into shares.
 */
#include "battle/phases/BattleControllerBase.h"

#include "app/helpers/JMath.h"
#include "battle/damage/DamageData.h"

// Leaves the start and end times and the castle level as they are.
void BattleControllerBase::ResetCounting() {
  attackerPTE.clear();
  attackerETP.clear();
  summonTimeAndHpPlayer.clear();
  summonTimeAndHpEnemy.clear();
}

void BattleControllerBase::AddDamageData(const DamageData& data, std::string_view idReceiver) {
  if (data.attackerID.empty()) return;
  auto& hits = data.attackerTag == UnitTag::Player ? attackerPTE : attackerETP;
  hits.push_back({data.attackerID, data.createByName, std::string(idReceiver), JMath::JRoundToInt(data.damage_value)});
}

void BattleControllerBase::AddSummonedDieTime(SummonTimeAndHp record, UnitTag unitTag) {
  (unitTag == UnitTag::Player ? summonTimeAndHpPlayer : summonTimeAndHpEnemy).push_back(std::move(record));
}

MyDataGroup BattleControllerBase::GetMyDataGroup(UnitTag unitTag) const {
  using Attacker = MyDataGroup::Attacker;
  MyDataGroup group;
  for (const DamagedData& hit : (unitTag == UnitTag::Player ? attackerPTE : attackerETP) | std::views::reverse) {
    const auto known = std::ranges::find(group.damagesSort, hit.attacker, &Attacker::id);
    // This reference holds for one pass only, since a later emplace_back may move the attackers.
    Attacker& attacker = known != group.damagesSort.end() ? *known : group.damagesSort.emplace_back(Attacker{.id = hit.attacker});
    attacker.hits.push_back(hit);
    attacker.total += hit.volume;
    group.sumDmg += hit.volume;
  }
  // Stable, so equal totals keep the order of the latest hit. GetMVP reads from the back and thus
  // names first the one whose last hit is older.
  std::ranges::stable_sort(group.damagesSort, {}, &Attacker::total);
  return group;
}

MVPDMG BattleControllerBase::GetMVP(int wave) const {
  constexpr int kPlaces = 5;
  const MyDataGroup group = GetMyDataGroup(UnitTag::Player);
  MVPDMG best{.wave = wave};
  // Shares are of the whole side's damage, not of these five: 300 out of 1200 gives 0.25.
  for (const auto& attacker : group.damagesSort | std::views::reverse | std::views::take(kPlaces))
    best.units.emplace_back(attacker.id, group.sumDmg == 0 ? 0 : static_cast<float>(attacker.total) / static_cast<float>(group.sumDmg));
  return best;
}
