#pragma once

#include "engine/math/Vec2.h"

class CloneDataHeroUnit;
class CloneDataLeaderUnit;
class CloneDataParticleDamage;
class CloneDataSummonedUnit;
class CloneDataTowerUnit;
class CloneDataTownArcherUnit;
class Object;

// Which components make up each kind of fighter. Build one with Instantiate, give it its place (that of its feet) and its definition,
// and call Init. The first four are on the player's side and register themselves.
CloneDataHeroUnit& HeroTemplate(Object& parent);
CloneDataTowerUnit& TowerTemplate(Object& parent);
CloneDataTownArcherUnit& TownArcherTemplate(Object& parent);
CloneDataLeaderUnit& LeaderTemplate(Object& parent);

// These two belong to the pools.
CloneDataSummonedUnit& SummonedUnitTemplate(Object& parent);
CloneDataParticleDamage& BulletTemplate(Object& parent);

// For kinds of fighter that are put together elsewhere: what all have beside their bundle, stats, unit and skills, and what those on the
// road have on top of that.
void AddFighterParts(Object& body);
void AddFieldParts(Object& body);
// All but equipment, for the side that its bundle names.
void AddLeaderParts(CloneDataLeaderUnit& leader);
// In battle, a tap on the hero casts its ability.
void AddHeroTapArea(Object& body);

// Seen from the feet. Shots start half a unit above these points.
inline constexpr Vec2 kRightHand{0.3f, 0}, kLeftHand{-0.3f, 0};
