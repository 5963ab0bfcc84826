#pragma once

#include <cstdint>
#include <optional>
#include <string_view>
#include <vector>

#include "definitions/types/Enums.h"
#include "engine/math/Vec2.h"

class CloneDataHeroUnit;
struct Advice;

// What the fight has to tell or ask the floors above it. game/upstairs/FromFight.cpp says who hears it.
namespace Upstairs {

// --- Fighters

void HeroReadied(CloneDataHeroUnit& hero);
void EnemySpawned();
void DamageDelivered();
void UnitHit(int damage, UnitTag side);
// On either side.
void UnitKilled(std::string_view unitID);
void DropLoot(UnitGenre genre, Vec2 place);
std::vector<Elements> WeaknessOf(std::string_view unitID);
// The player's walkers shrug off every status effect.
bool IsImmuneToStatus();

// --- The castle

bool CastleRepairsItself();
void RepairCastle();
// Of the castle or the town archers; nothing at their highest level.
std::optional<std::int64_t> NextLevelCost(UnitType kind);
// What would make the player stronger, the most helpful first.
std::vector<Advice> WhatWouldHelp();

// --- The battle as a whole

bool IsAutoBattle();
void StopAutoBattle();
void BattleGivenUp();
void FieldCleared();
void CoinBoostChanged();
void AddCrystalChance(float percent);
// With a chance in percent, about so many come in.
void LookForCrystals(float chance, int amount);

// --- Against another player, each side has mana of its own
bool IsPVPManaEnough(UnitTag side, int cost);
void PayPVPMana(UnitTag side, int cost);

// --- The main screen

void WorldMapOpening(bool isOpening);
void DailyRewardOpened();
void LeaderboardOpened();

}  // namespace Upstairs
