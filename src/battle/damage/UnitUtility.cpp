/*
 * Finds the targets of a hit and hands it to them one at a time. The area functions ask
 * CollectDataAllUnit who is in reach, and each delivery ends in DirectTakeDamaged, which drops
 * targets that cannot take it. Since taking a hit overwrites its record, it matters whether
 * targets get copies or share one.
 */
#include "battle/damage/UnitUtility.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "battle/Upstairs.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/UnitContracts.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "skills/buffs/UnitBuffReceiver.h"

namespace UnitUtility {
namespace {

StatsUnitController* EntryAt(std::span<StatsUnitController* const> found, int index) {
  // An index outside the list gives null, which DirectTakeDamaged ignores.
  return index >= 0 && index < std::ssize(found) ? found[index] : nullptr;
}

UnitTag VictimsOf(const DamageData& hit) { return Extension::GetOppositeTag(hit.attackerTag); }

}  // namespace

void DirectTakeDamaged(StatsUnitController* target, DamageData& hit) {
  if (!target || target->IsUnitDie()) return;
  ITakeDamaged* victim = target->takeDamaged();
  if (!victim) return;
  victim->TakeDamaged(hit, true);
  // Reported after the blow, and just for hits that reached a victim.
  Upstairs::DamageDelivered();
}

void TakeDamageAround(const DamageData& hit, const Object& center, float radius, int amount, int index) {
  DamagedLoop(CollectDataAllUnit::Instance->FindTargetsNearBy(VictimsOf(hit), center, radius), hit, amount, index);
}

void TakeDamageAround(const DamageData& hit, Vec2 center, float radius, int amount, int index) {
  DamagedLoop(CollectDataAllUnit::Instance->FindTargetsNearBy(VictimsOf(hit), center, radius), hit, amount, index);
}

void DamagedLoop(std::span<StatsUnitController* const> found, const DamageData& hit, int amount, int index) {
  if (index != kEveryone) {
    // The caller's record is const and may serve further hits, so the victim writes its loss into
    // a copy.
    DamageData copy = hit;
    DirectTakeDamaged(EntryAt(found, index), copy);
    return;
  }
  // The bound is inclusive: an amount of 0 still hits one unit, and 2 hits up to three.
  for (int i = 0; i <= amount && i < std::ssize(found); ++i) {
    DamageData copy = hit;
    // Reckoned from the original hit, so the loss does not compound: with 200 damage the fourth
    // target (i = 3) gets 0.97 * 200 = 194.
    copy.damage_value = (1 - static_cast<float>(i) / 100) * hit.damage_value;
    DirectTakeDamaged(found[found.size() - 1 - i], copy);
  }
}

void TakeDamageAroundSpread(DamageData& hit, StatsUnitController& my, float radius, int amount, int index) {
  const UnitList found = CollectDataAllUnit::Instance->FindTargetsNearBy(my.unitTag, my.object(), radius);
  if (index != kEveryone) return DirectTakeDamaged(EntryAt(found, index), hit);
  int reached = 0;
  for (StatsUnitController* neighbour : found | std::views::reverse) {
    if (neighbour == &my) continue;
    // Counts neighbours other than `my`, also those that DirectTakeDamaged then turns away. With
    // an amount of 2 the fourth one ends the loop.
    if (reached++ > amount) return;
    DirectTakeDamaged(neighbour, hit);
  }
}

void UnitAddBuff(IClone& clone, const ContainerValueOperate& buff, float duration) {
  const auto stat = [&] { return clone.StatsUnitController()->GetStatOnBattle(buff.modifyStatsType); };
  const float before = stat();
  DataTypeBuff data{.ValueOperate = buff, .duration = duration != 0 ? duration : kWholeBattle};
  // The id is made from the buff's data, so stat and duration must be filled in first.
  data.UID = CreateUID::GetUIDBuff(data, clone.Id());
  clone.UnitBuffReceiver()->AddSkillCastBuff(data);
  // Calls stat() again, so the log shows the value before and after the buff.
  JDebug::SetMessageColor(fmt::format("Extension - UnitAddBuff - {} - {} => {} ", buff.modifyStatsType, before, stat()), JDebug::kYellow);
}

}  // namespace UnitUtility
