/*
 * Holds a unit's cast buffs in two lists that count down every frame: stat buffs, whose sums
 * skillCast_ keeps, and element buffs, which act on the normal attack through ModifyStats. Init
 * must come first, since it supplies the unit that both work on. The end of the battle and
 * disabling the unit both clear everything.
 */
#include "skills/buffs/UnitBuffReceiver.h"

#include "battle/stats/ModifyStats.h"
#include "battle/stats/StatsUnitController.h"
#include "battle/units/IClone.h"
#include "skills/buffs/BuffCountdown.h"
#include "skills/effects/AuraVFXControl.h"

void UnitBuffReceiver::Init(IClone& clone) {
  clone_ = &clone;
  skillCast_ = ModuleBuffReceiver(&clone, ModifyBy::SkillCast);
}

void UnitBuffReceiver::OnStart() {
  if (GameState::Instance) GameState::Instance->EndPhase.Add(this, &UnitBuffReceiver::ClearBuff);
}

void UnitBuffReceiver::OnLateUpdate() {
  // The buff has already left the list here, so a castle that is told of the change no longer
  // finds it there.
  CountBuffsDown(skillCastBuffs_, [this](const DataTypeBuff& buff) {
    skillCast_.RemoveStats(buff.ValueOperate);
    CastleBuffUpdate(buff);
  });
  CountBuffsDown(modEleDamages_, [this](const DataTypeBuff& buff) { ModElementDmgByBuff(buff, false); });
}

void UnitBuffReceiver::AddSkillCastBuff(const DataTypeBuff& data, const Effect& summonBuffUnitVFX) {
  if (data.buffType() == BuffType::ModElementDamage) {
    AddElementBuff(data);
  } else {
    skillCast_.AddBuff(data, skillCastBuffs_);
  }
  // Without an effect the unit keeps the aura it may already wear.
  if (summonBuffUnitVFX) SetBuffAura(data, summonBuffUnitVFX);
  CastleBuffUpdate(data);
}

void UnitBuffReceiver::AddElementBuff(const DataTypeBuff& data) {
  std::erase_if(modEleDamages_, [&](const DataTypeBuff& held) { return held.UID == data.UID; });
  modEleDamages_.push_back(data);
  ModElementDmgByBuff(data, true);
}

void UnitBuffReceiver::ModElementDmgByBuff(const DataTypeBuff& data, bool isAdd) {
  clone_->ModifyStats()->ModifyElementOnNormalAttack(data, isAdd);
}

void UnitBuffReceiver::SetBuffAura(const DataTypeBuff& data, const Effect& vfx) {
  AuraVFXControl* aura = clone_->AuraVFXControl();
  if (!aura) return;
  aura->prefabSummonBuffUnitVFX = vfx;
  aura->ActivateSummonBuffUnitVFX(data.Lifetime());
}

// A castle is told at once when its HP buff comes or runs out; other units and stats need no such
// call here.
void UnitBuffReceiver::CastleBuffUpdate(const DataTypeBuff& data) {
  if (clone_->GetUnitType() == UnitType::Castle && data.ValueOperate.modifyStatsType == ModifyStatsType::HP)
    clone_->StatsUnitController()->OnSkillBuffChange();
}

void UnitBuffReceiver::ClearBuff() {
  skillCastBuffs_.clear();
  skillCast_.ClearCurrentStats();
  // The list is emptied before the loop, which works on what was in it. Each element has to be
  // taken back singly, while the stat sums are wiped in one go.
  for (const DataTypeBuff& buff : std::exchange(modEleDamages_, {})) ModElementDmgByBuff(buff, false);
}

void UnitBuffReceiver::ApplyBuffOnPreparePhase() {
  // Must precede Init, or the old buffs would still be there when the stats are summed up.
  ClearBuff();
  if (clone_ && !clone_->StatsUnitController()->IsUnitDie()) clone_->StatsUnitController()->Init();
}

ContainerValueOperate UnitBuffReceiver::GetBuffStats(ModifyStatsType type) const {
  // Stays at zero if no held buff changes this stat.
  ContainerValueOperate sum(0, 0, type);
  for (const DataTypeBuff& buff : skillCastBuffs_)
    if (buff.ValueOperate.modifyStatsType == type) sum += buff.ValueOperate;
  return sum;
}
