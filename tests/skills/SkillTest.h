#pragma once

#include "battle/castle/ManaPlayer.h"
#include "battle/damage/UnitUtility.h"
#include "battle/phases/BattleControllerBase.h"
#include "definitions/abilities/DataAbilityAttack.h"
#include "definitions/abilities/DataAbilityBuff.h"
#include "definitions/abilities/DataAbilitySummoned.h"
#include "engine/data/Assets.h"
#include "skills/casting/ISkillControl.h"
#include "skills/status/ProcReceiver.h"
#include "support/Arena.h"

// A battle that is already running, so that whoever is added fights at once.
class SkillTest : public ArenaTest {
 protected:
  static constexpr Vec2 kRoad{6, -2};
  static constexpr Vec2 kGate{0, -2.2f};

  SkillTest() { StartBattle(); }

  // A copy of one of the game's abilities, for the test to change. A kind that the game has none of takes what it has in `Common`.
  template <class Kind = DataAbilityAttack, class Common = Kind>
  Kind& Ability(std::string_view id) {
    const auto copy = std::make_shared<Kind>();
    static_cast<Common&>(*copy) = *Assets::Load<Common>(id);
    abilities_.push_back(copy);
    return *copy;
  }

  // A hero that knows nothing else, and has hit nobody yet.
  CloneDataHeroUnit& HeroWith(std::vector<const DataAbility*> abilities) {
    BattleControllerBase::instance->ResetCounting();
    CloneDataHeroUnit& hero = AddHero("h001t1c1");
    hero.InitSkillController(abilities);
    return hero;
  }

  static ISkill& ActiveSkill(const IClone& unit) { return *unit.ISkillControl()->TryGetActiveSkill(); }
  static void Tap(const IClone& unit) { unit.ISkillControl()->OnMouseDown(); }
  // By all of its kind, in this battle.
  static size_t HitsLanded(const IClone& unit) {
    return std::ranges::count(BattleControllerBase::instance->attackerPTE, unit.datatypeUnit.unitID, &DamagedData::attacker);
  }
  static float Stat(const IClone& unit, ModifyStatsType type) { return unit.StatsUnitController()->GetStatOnBattle(type); }
  static float Mana() { return ManaPlayer::Instance->currentMana; }
  static float X(const Component& unit) { return unit.object().Position().x; }

  static void Afflict(SummonUnitBase& unit, DataTypeProc effect, int damage = 0) {
    DamageData hit = Hit(damage, UnitTag::Player, {effect});
    UnitUtility::DirectTakeDamaged(unit.StatsUnitController(), hit);
  }

 private:
  std::vector<std::shared_ptr<DataAbility>> abilities_;
};
