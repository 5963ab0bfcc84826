#pragma once

#include <span>
#include <string>

#include "battle/damage/DamageData.h"
#include "engine/math/Vec2.h"

class IClone;
class Object;
struct ContainerValueOperate;

// Brings a hit, or a buff, to its targets.
namespace UnitUtility {

// As the `index` of an area hit: everybody in reach, up to `amount` + 1 units. Any other index picks that one of those found.
inline constexpr int kEveryone = 999;

// Nothing happens to a target that is missing, dead or cannot be hurt. Afterwards `hit` holds what a unit really lost.
void DirectTakeDamaged(StatsUnitController* target, DamageData& hit);

// Hits the attacker's enemies, castle included. Around an object the latest arrivals are hit first, around a point the earliest.
void TakeDamageAround(const DamageData& hit, const Object& center, float radius, int amount, int index = kEveryone);
void TakeDamageAround(const DamageData& hit, Vec2 center, float radius, int amount, int index = kEveryone);
// From the last of `found` to the first; each gets a copy of its own that is 1 % weaker than the one before.
void DamagedLoop(std::span<StatsUnitController* const> found, const DamageData& hit, int amount, int index = kEveryone);

// From `my` to its own neighbours. They share the record, so each starts from what the one before it took.
void TakeDamageAroundSpread(DamageData& hit, StatsUnitController& my, float radius, int amount, int index = kEveryone);

// Strengthens (or weakens) one unit for a while; without a duration, for the rest of the battle.
void UnitAddBuff(IClone& clone, const ContainerValueOperate& buff, float duration);

}  // namespace UnitUtility
