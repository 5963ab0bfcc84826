// Every unit that ships fights a battle of its own, and each of its abilities must be seen to do what its kind is for.

#include <algorithm>

#include "app/helpers/Extension.h"
#include "battle/castle/UICastleBarrier.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/SummonUnitBase.h"
#include "battle/phases/BattleControllerBase.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/pools/PoolingObjectController.h"
#include "battle/units/CloneDataSummonedUnit.h"
#include "collections/details/AbilityWords.h"
#include "collections/details/UnitNumbers.h"
#include "collections/leaders/LeaderCollectorControl.h"
#include "definitions/AllDefinitions.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllLeader.h"
#include "definitions/stores/ReadDataAllSummoned.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/stores/ReadDataTownArcher.h"
#include "definitions/waves/EnemySet.h"
#include "live/WaveReward.h"
#include "player/wallet/CurrencyStorages.h"
#include "skills/RealBattle.h"
#include "skills/buffs/UnitBuffReceiver.h"
#include "skills/status/ProcController.h"
#include "skills/status/ProcReceiver.h"
#include "support/Places.h"

namespace {

// Something that must be true in at least one frame of the battle.
using Sign = std::function<bool()>;
using Signs = std::vector<Sign>;

// A thief carries a whole kPurse, so coins from other sources can be told apart by the remainder.
constexpr int kWave = 12, kPurse = 1'000'000;
constexpr float kTough = 1e5f;

UnitList Group(BuffTargetGroup group, UnitTag side) { return CollectDataAllUnit::Instance->DefineGroupTarget(group, side); }

// Gathers the group anew at each call, so units that join later count too. The captures are copies
// because the sign is asked long after this function has returned.
Sign Anybody(BuffTargetGroup group, UnitTag side, std::function<bool(IClone&)> holds) {
  return [=] { return std::ranges::any_of(Group(group, side), [&](const StatsUnitController* unit) { return holds(*unit->clone); }); };
}

// A charmed thief is found on the player's side.
Sign SomebodySuffers(ProcAttack effect) {
  return Anybody(BuffTargetGroup::Summoned, effect == ProcAttack::Charm ? UnitTag::Player : UnitTag::Enemy,
                 [=](IClone& unit) { return unit.ProcReceiver()->IsProc(effect); });
}

Sign SomebodyHolds(const DataTypeBuff& buff) {
  // An element buff is judged by what it leads to, an enemy suffering the effect. Other buffs are
  // looked up by UID on the units they are meant for.
  if (buff.buffType() == BuffType::ModElementDamage) return SomebodySuffers(Extension::ModStatsToProc(buff.ValueOperate.modifyStatsType));
  return Anybody(buff.buffTargetGroup, buff.unitTargetTeam, [=](IClone& unit) {
    return std::ranges::count(unit.UnitBuffReceiver()->skillCastBuffs(), buff.UID, &DataTypeBuff::UID) > 0;
  });
}

// Searches the hits of both sides, so it serves enemies as well as the player's units. A hit
// without damage does not count.
Sign Hurts(const std::string& attacker, const std::string& skill) {
  return [=] {
    const auto isIt = [&](const DamagedData& hit) { return hit.attacker == attacker && hit.skill == skill && hit.volume > 0; };
    const BattleControllerBase& score = *BattleControllerBase::instance;
    return std::ranges::any_of(score.attackerPTE, isIt) || std::ranges::any_of(score.attackerETP, isIt);
  };
}

template <class Kind>
const Kind* As(const DataAbility& ability) {
  // Gives null for any other kind, so a call can stand as a condition. Kinds derived from the one
  // asked for match too.
  return dynamic_cast<const Kind*>(&ability);
}

// Plays one battle per unit of a store. TryAll sets up a fresh game, lets the test place its unit
// and starts the wave; Watch then collects signs for the unit's abilities and checks them while
// the battle runs, with KeepTheFightGoing supplying targets, mana and health.
class EveryUnit : public RealBattle {
 protected:
  // The prepare step runs before the wave starts and enter after it, for units that can join just
  // then. Ids are copied first and the unit is looked up again after the restart, so no pointer
  // into the store is carried from one game to the next.
  template <class Store>
  void TryAll(const std::function<void(const std::string& id)>& prepare, const std::function<void(const std::string& id)>& enter = {}) {
    std::vector<std::string> ids;
    for (const DataUnit* unit : Store::Instance().ArrayData()) ids.push_back(unit->unitID);
    // An empty store would otherwise pass without a single battle.
    ASSERT_FALSE(ids.empty());
    for (const std::string& id : ids) {
      SetTheStage(id);
      if (prepare) prepare(id);
      StartWave(kWave);
      // Leaves the castle at 60 percent, so that a repair has something to mend and can be seen.
      Castle().UnitForcePercentDamaged(40, false);
      if (enter) enter(id);
      Watch(*Store::Instance().Find(id));
    }
  }

  // A new game with one plain hero and one plain tower, for abilities that need company.
  void SetTheStage(const std::string& id) {
    // A folder per unit keeps the progress of one battle out of the next.
    RestartGame({.dataFolder = TempFolder() / id});
    OpenEveryPlace();
    for (int place = 0; place < 3; ++place) Heroes().ClearOnSlot(place);
    // The companion must differ from the unit on trial, so another hero steps in when that is
    // h003. The tower below is left out for the same reason.
    Hire(id.starts_with("h003") ? "h010t1c1" : "h003t1c1", 0);
    if (!id.starts_with("w001")) Place(Towers(), "w001t1c1", 2);
    // The previous unit belonged to the game that has just been replaced.
    unit_ = nullptr;
  }

  // Uses place 0, where the sign for an ability that kills a leader looks for its victim.
  static CloneBase& PostLeader(std::string_view id) {
    CloneBase& leader = Place(*LeaderCollectorControl::Instance, id, 0);
    LeaderCollectorControl::Instance->JustLevelUp(*DataUnitQuery::FindUnit(id, UnitType::Leader), 30);
    return leader;
  }

  static CloneDataSummonedUnit& Send(const DataSummonedUnit& kind, float power) {
    CloneDataSummonedUnit& body = *PoolingObjectController::Instance->GetPoolSummonedUnit();
    body.object().SetPosition({4, -2});
    // Enemies enter through a wave entry that carries their power and purse, the others as the
    // player's summoned units with plenty of health.
    if (kind.isEnemy) {
      EnemySet entry(&kind, 1, 1);
      entry.power = power;
      entry.coinValue = kPurse;
      body.InitEnemy(entry);
    } else {
      DataTypeSummonUnit record = kind.GetData();
      record.dynamicStats = {power, static_cast<int>(kTough)};
      body.InitSummonedPlayer(kind, record, UnitTag::Player);
    }
    return body;
  }

  // The unit on trial. It stays empty for town archers, whose test places nothing, so the upkeep
  // has to check it.
  Ref<IClone> unit_;

 private:
  // Signs need not be true together: each is struck off in the first frame that shows it, and the
  // battle ends when none is left or 60 seconds are over. An ability with damage and a freeze, for
  // example, waits for two signs.
  void Watch(const DataUnit& unit) {
    std::vector<std::pair<std::string, Sign>> awaited;
    for (const DataAbility* ability : unit.dataAbilityUnits) {
      EXPECT_NE(AbilityInWords(*ability, {.damage = {100, 0}}), "") << ability->skillID;
      const Signs signs = SignsOf(*ability, unit);
      // An ability of a new kind fails here until SignsOf or SignOfKind knows how to recognize its
      // work.
      EXPECT_FALSE(signs.empty()) << "nothing tells whether " << ability->skillID << " works";
      for (const Sign& sign : signs) awaited.emplace_back(ability->skillID, sign);
    }
    const auto isAllSeen = [&] {
      // Asks each open sign once per check. This matters because the sign for a wave jump also
      // changes the saved state when it is asked.
      std::erase_if(awaited, [](const auto& entry) { return entry.second(); });
      if (GameState::IsPlaying()) KeepTheFightGoing();
      return awaited.empty();
    };
    // The message is built only on failure, when at least one sign is still open, so front() is
    // never called on an empty list.
    EXPECT_TRUE(RunUntil(isAllSeen, 60)) << unit.unitID << ": " << awaited.front().first << " did not do its work";
  }

  void KeepTheFightGoing() {
    constexpr size_t kCrowd = 3;
    // Sends at most one thief per call, until three enemies are on the field.
    if (Group(BuffTargetGroup::Summoned, UnitTag::Enemy).size() < kCrowd) Send(*ReadDataAllSummonedStore::Instance().Find("e001"), 300);
    // Negative damage heals. Starting below 30 percent, the castle gets to less than 50, which
    // stays under the 62 percent that counts as a repair.
    if (Castle().CurrentPercentHP() < 0.3f) Castle().UnitForcePercentDamaged(-20, false);
    ManaPlayer::Instance->IncreaseMana(10);
    for (const StatsUnitController* leader : Group(BuffTargetGroup::Leader, UnitTag::Player))
      if (!leader->IsUnitDie()) leader->takeDamaged()->CalcCurrentHPIncomeDMG(-kTough);
    if (!unit_) return;
    // Heals the unit in the same way, so it lives long enough to show its abilities.
    if (ITakeDamaged* health = unit_->takeDamaged()) health->CalcCurrentHPIncomeDMG(-kTough);
    // Heroes keep their active ability for a tap, so one is given as soon as there is a target.
    if (unit_->GetUnitType() == UnitType::Hero && unit_->ISkillControl()->SkillHasTarget()) unit_->ISkillControl()->OnMouseDown();
  }

  Signs SignsOf(const DataAbility& ability, const DataUnit& unit) {
    const DataTypeSkill skill = ability.GetData();
    Signs signs;
    // Aura damage is asked for by its class as well, so it gets this sign whatever its skill type
    // says.
    if (skill.skillType == SkillType::Damage || As<DataAuraDamageAbility>(ability)) signs.push_back(Hurts(unit.unitID, skill.skillName));
    if (skill.skillType == SkillType::Summon) {
      const DataSummonedUnit& called = *skill.dataTypeSummonSkill.dataSummoned;
      // Being called is not enough: the summoned unit has to do damage with its first ability.
      signs.push_back(Hurts(called.unitID, called.dataAbilityUnits.front()->skillName));
    }
    for (const DataTypeProc& effect : skill.listDataProc) {
      using enum ProcAttack;
      // These effects leave no lasting state that a look once per frame could rely on, so no sign
      // is asked for. A skill with Freeze and KnockBack gets a sign for Freeze alone.
      const bool isOverAtOnce = effect.proc == KnockBack || effect.proc == ChainLightning || effect.proc == Striker;
      if (!isOverAtOnce) signs.push_back(SomebodySuffers(effect.proc));
    }
    // A sign for the special kind replaces the one for the buff, while signs for damage, summons
    // and effects gathered above remain.
    if (Sign special = SignOfKind(ability, unit)) {
      signs.push_back(std::move(special));
    } else if (skill.dataTypeBuffAndDebuff.ValueOperate.modifyStatsType != ModifyStatsType::None) {
      signs.push_back(SomebodyHolds(skill.dataTypeBuffAndDebuff));
    }
    return signs;
  }

  // Returns the sign for abilities whose work shows elsewhere, such as in the wallet, the castle
  // or the wave number. The first matching kind wins. Some branches also prepare the battle, so
  // this has to run before the watching begins.
  Sign SignOfKind(const DataAbility& ability, const DataUnit& unit) {
    using enum BuffTargetGroup;
    const CurrencyStorages* wallet = CurrencyStorages::Instance;
    if (As<DataWarhammerImpactAbility>(ability)) return SomebodySuffers(ProcAttack::Stun);
    if (As<DataDriveBombAbility>(ability)) return [this] { return unit_->StatsUnitController()->IsUnitDie(); };
    // Purses add whole multiples of kPurse, which the remainder removes: 3,250,000 leaves 250,000,
    // more than the tenth required.
    if (As<DataBonusCoinATKAbility>(ability)) return [=] { return wallet->Coin() % kPurse > kPurse / 10; };
    if (As<DataBonusCrystalAbility>(ability)) {
      // Takes chance out of the drop. The sign also insists on a running battle, so crystals that
      // arrive after its end do not count.
      WaveReward::Instance->crystalDropChance = 100;
      return [=] { return GameState::IsPlaying() && wallet->Crystal() > 0; };
    }

    if (const auto* lends = As<DataAddProcAbility>(ability)) return SomebodySuffers(lends->proc.proc);
    if (As<DataVirusAbility>(ability)) return SomebodySuffers(ProcAttack::Poison);
    if (As<DataFrostbiteAbility>(ability)) return SomebodySuffers(ProcAttack::Freeze);
    if (const auto* chain = As<DataChainLightningAddAbility>(ability))
      return [=] { return ProcController::Instance->GetChainLightningAdd(UnitTag::Player) == chain->bonusAdd; };

    // The castle starts at 60 percent and the upkeep lifts it to less than 50, so passing 62 takes
    // a repair.
    if (As<DataRepairCastleAbility>(ability)) return [] { return RealBattle::Castle().CurrentPercentHP() > 0.62f; };
    if (As<DataCastleBarrierAbility>(ability)) return [] { return RealBattle::Castle().CastleBarrier->currentValue > 0; };
    if (As<DataManaRegenAbility>(ability))
      return [] { return ManaPlayer::Instance->manaRegenCurrent > 2.1f * ManaPlayer::Instance->manaRegen; };
    if (As<DataMaxCrystalAbility>(ability)) return [=] { return wallet->maxCrystal > CurrencyStorages::kBaseMaxCrystal; };
    if (As<DataAddSlotTowerAbility>(ability)) return [] { return OpenPlace(Towers(), SlotType::Extra, 0).has_value(); };
    if (As<DataChronoAbility>(ability)) return [] { return GamePlayTimeController::Instance->GetCurrentSpeed() > 1; };

    if (const auto* stop = As<DataDebuffStopSkillAbility>(ability))
      return Anybody(stop->groupStopSkill, UnitTag::Player,
                     [](IClone& it) { return it.ISkillControl()->MyStopSkillControl().isStopAllSkill; });
    if (As<DataSummonedCommandAbility>(ability))
      return Anybody(Summoned, UnitTag::Enemy, [](IClone& it) { return it.ISkillControl()->IsOverrideTargetToCastle(); });
    // The battle must still be running, so a leader lost with the end of the battle is no proof.
    if (As<DataForceDieLeaderAbility>(ability))
      return [] { return LeaderCollectorControl::Instance->slots[0]->current->takeDamaged()->IsUnitDieCheck() && GameState::IsPlaying(); };
    if (const auto* jump = As<DataJumpWaveAbility>(ability)) {
      // Not before the hero has had a shot.
      return [=, hasShot = Hurts(unit.unitID, unit.dataAbilityUnits.front()->skillName)] {
        // With the current wave recorded as skipped the jump is held back, and 0 releases it. An
        // amountSkip of 2 must then lead from wave 12 to 14.
        SaveDataController::TemporarySave()->SkippedWave = hasShot() ? 0 : kWave;
        return T_WaveControl::CurrentWave() == kWave + jump->amountSkip;
      };
    }

    // The unit on trial must have turned into the companion hero from SetTheStage.
    if (As<DataDoppelAbility>(ability)) return [this] { return unit_->datatypeUnit.unitID == "h003t1c1"; };
    if (As<DataDuplicateTowerAbility>(ability) || As<DataImperfectMirrorAbility>(ability))
      return [] {
        // The place is empty until the copy is made, hence the null check. The copy must also have
        // used a skill on a target, which a running cooldown shows.
        const CloneBase* copy = Towers().slots[kPlaceOfCopies]->current;
        const auto hasShot = [](const auto& skill) { return skill->TargetSkill() && skill->CooldownTimeLeft() > 0; };
        return copy && std::ranges::any_of(copy->ISkillControl()->MySkills(), hasShot);
      };
    // An empty function counts as false, which sends SignsOf on to the buff.
    return {};
  }
};

TEST_F(EveryUnit, Hero) {
  // Place 0 is taken by the companion, so the hero on trial gets place 1.
  TryAll<ReadDataAllHeroStore>([&](const std::string& id) { unit_ = &Hire(id, 1); });
}

TEST_F(EveryUnit, Tower) {
  TryAll<ReadDataAllTowerStore>([&](const std::string& id) { unit_ = &Place(Towers(), id, 0); });
}

TEST_F(EveryUnit, TownArcher) { TryAll<ReadDataTownArcher>({}); }

TEST_F(EveryUnit, Leader) {
  TryAll<ReadDataAllLeaderStore>([&](const std::string& id) { unit_ = &PostLeader(id); });
}

TEST_F(EveryUnit, EnemyAndSummoned) {
  // The leader is posted beforehand, so abilities aimed at leaders find one. The unit itself is
  // sent once the wave is running.
  TryAll<ReadDataAllSummonedStore>([](const std::string&) { PostLeader("l002t1c1"); },
                                   [&](const std::string& id) { unit_ = &Send(*ReadDataAllSummonedStore::Instance().Find(id), 300); });
}

}  // namespace
