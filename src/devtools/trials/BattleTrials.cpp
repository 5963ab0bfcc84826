// Trials of what the battle can do although no ability asks for it yet.

#include "battle/bullets/ParticleDamageBase.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/effects/ParticleManager.h"
#include "battle/field/CollectDataAllUnit.h"
#include "battle/field/ModuleUnitMove.h"
#include "battle/field/UnitBattleGroundBase.h"
#include "battle/phases/GamePlayTimeController.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "devtools/inspector/Inspector.h"
#include "devtools/trials/TrialsTool.h"
#include "engine/draw/Camera.h"
#include "skills/casting/ConditionTriggerController.h"
#include "skills/casting/ISkillControl.h"
#include "skills/casting/ModuleBotExecuteI.h"

namespace {

// Asks a bot's rule whether it would cast now.
class DataBot : public Component {
 public:
  ModuleBotExecuteI bot{.unitTag = UnitTag::Player};
  bool wouldCast = false;
  FIELDS(bot.data, bot.unitTag, wouldCast);
  ACTIONS(IsExecute);

  void IsExecute() { wouldCast = bot.IsExecute(); }
};

// Asks how a battle stands, as a unit's or a wave skill's own decisions may.
class ConditionTriggers : public Component {
 public:
  UnitTag tag = UnitTag::Enemy;
  int more = 0;
  float share = 0.5f;
  bool isAmountSummonedAliveMore = false, isWaveProgressLess = false;
  FIELDS(tag, more, share, isAmountSummonedAliveMore, isWaveProgressLess);
  ACTIONS(Ask);

  void Ask() {
    isAmountSummonedAliveMore = ConditionTriggerController::AmountSummonedAliveMore(tag, more);
    isWaveProgressLess = ConditionTriggerController::IsWaveProgressLess(share);
  }
};

// Throws the switches of a group's units as they are set here. They last until the unit is set up again.
class UnitSwitches : public Component {
 public:
  UnitTag targetTag = UnitTag::Player;
  BuffTargetGroup targetGroup = BuffTargetGroup::Hero;
  ISkillStopControl stops;
  bool isImmuneDamage = false, isNoRegenMana = false;
  // Slows their walk for a moment, as a hit might.
  bool isTakeDamage = false;
  FIELDS(targetTag, targetGroup, stops.isStopCooldownSkill, stops.isStopAttackSpeedSkill, stops.isStopNormalAttack, stops.isStopSkill,
         stops.isStopDamageSkill, stops.isStopSummonSkill, stops.isStopBuffSkill, isImmuneDamage, isTakeDamage, isNoRegenMana);
  ACTIONS(Apply);

  void Apply() const {
    ManaPlayer::Instance->isNoRegenMana = isNoRegenMana;
    const UnitList units = CollectDataAllUnit::Instance->DefineGroupTarget(targetGroup, targetTag);
    for (const StatsUnitController* unit : units) {
      if (ISkillControl* skills = unit->clone->ISkillControl()) skills->MyStopSkillControl() = stops;
      if (auto* walker = unit->object().Get<UnitBattleGroundBase>()) walker->isImmuneDamage = isImmuneDamage;
      if (auto* legs = unit->object().Get<ModuleUnitMove>()) legs->SetIsTakeDamage(isTakeDamage);
    }
    Log::Info("Switches thrown on {} units", units.size());
  }
};

// Tells when a place in the world comes into view, and sparks there.
class VisibleDetection : public Component {
 public:
  Vec2 position{14, -2};
  FIELDS(position);

  void OnLateUpdate() override {
    const bool isVisible = Camera::Main->View().Contains(position);
    if (std::exchange(wasVisible_, isVisible) == isVisible) return;
    Log::Info("{}", isVisible ? "Visible" : "Not Visible");
    if (isVisible) ParticleManager::InstantiateParticle(Effect("skills/spark"), position);
  }

 private:
  bool wasVisible_ = false;
};

// Switches the blasts' area markers on for as long as it lives, and tells how fast the game runs.
class BattleGauges : public Component {
 public:
  bool isIndicate = false;
  std::string speedText;
  FIELDS(isIndicate, speedText);

  void OnUpdate() override {
    ParticleDamageBase::isIndicate = isIndicate;
    speedText = fmt::format("Time Speed : {}", GamePlayTimeController::Instance->GetCurrentSpeed());
  }
  void OnDestroy() override { ParticleDamageBase::isIndicate = false; }
};

}  // namespace

void AddBattleTrials(Object& root, Inspector& inspector) {
  inspector.Show(root.Add<DataBot>());
  inspector.Show(root.Add<ConditionTriggers>());
  inspector.Show(root.Add<UnitSwitches>());
  inspector.Show(root.Add<VisibleDetection>());
  inspector.Show(root.Add<BattleGauges>());
}
