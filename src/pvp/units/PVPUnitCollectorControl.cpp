#include "pvp/units/PVPUnitCollectorControl.h"

#include "collections/rows/UIUnitSlot.h"
#include "definitions/units/DataPlayerHero.h"
#include "pvp/battle/PVPField.h"
#include "pvp/records/PVPDataController.h"
#include "pvp/records/PVPUtility.h"
#include "pvp/units/PVPCloneCastle.h"
#include "pvp/units/PVPCloneCollector.h"
#include "pvp/units/PVPCloneDataHeroUnit.h"
#include "skills/hud/UISkillBTNController.h"

void PVPUnitCollectorControl::OnStart() {
  SetTeam(UnitTag::Player, PVPDataController::instance->AttackTeam());
  const std::optional<PVPDataTeamComp> defence = PVPDataController::instance->GetEnemyComp();
  SetTeam(UnitTag::Enemy, defence ? *defence : PVPUtility::CreateRandomComp());
}

void PVPUnitCollectorControl::SetTeam(UnitTag side, const PVPDataTeamComp& team) {
  PVPCloneCollector::instance->sides[side].cloneCastle->Init(INIT_LEVEL_CASTLE);
  const PVPDataTeamComp::Heroes heroes = team.KnownHeroes();
  for (const CastlePlace& place : CastleLayout::Load().PlacesOf("hero"))
    if (const auto hero = heroes.find(place.index); hero != heroes.end()) DeployHero(side, *hero->second, place);
}

void PVPUnitCollectorControl::DeployHero(UnitTag side, const DataPlayerHero& definition, const CastlePlace& place) {
  PVPCloneDataHeroUnit& hero = AddPVPHero(object(), side);
  hero.object().name = definition.unitName;
  hero.object().SetPosition(PVPField::PlaceOf(side, place.Feet()));
  hero.dataPlayerHero = &definition;
  hero.Init(INIT_LEVEL_HERO);
  SortAmongCastleParts(hero, place.order);
  PVPCloneCollector::instance->sides[side].cloneDataHeroUnit.emplace_back(&hero);
  if (side == UnitTag::Player) UISkillBTNController::Instance->CreateCooldownBar(hero, place.index);
}
