/*
 * Turns a battle-wide buff into changes of the values it boosts. ExecuteBuff and UnExecuteBuff
 * share one switch, the second with both amounts negated, so a new stat needs only one case to be
 * both given and taken back. Nothing is remembered here: the caller must undo with the same data
 * that it applied.
 */
#include "skills/buffs/BuffSystemsOparate.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "app/helpers/JMath.h"
#include "battle/Upstairs.h"
#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GamePlayTimeController.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "player/wallet/CurrencyStorages.h"

namespace BuffSystemsOparate {
namespace {

// Each stat reads only the part it uses: GoldKill and MaxCrystal take flat, MaxMP takes both, the
// others take mult. Between two players only the game's speed gets through, for giving and taking
// back alike.
void Change(ModifyStatsType type, float flat, float mult, bool isPermanent) {
  // A battle between two players touches neither the wallet nor the castle's mana.
  if (type != ModifyStatsType::GameSpeed && Extension::IsCurrentBattleMode(BattleMode::PVPMode)) return;
  switch (type) {
    case ModifyStatsType::EXP:
      CurrencyStorages::Instance->expBoost += mult;
      break;
    case ModifyStatsType::GoldKill:
      CurrencyStorages::Instance->goldKill += flat;
      break;
    case ModifyStatsType::BonusGold:
      CurrencyStorages::Instance->goldBoost += mult;
      Upstairs::CoinBoostChanged();
      break;
    case ModifyStatsType::MaxCrystal:
      CurrencyStorages::Instance->AddChangeMaxCrystal(JMath::JRoundToInt(flat));
      break;
    case ModifyStatsType::CrystalDropChance:
      Upstairs::AddCrystalChance(mult);
      break;
    case ModifyStatsType::ManaRegen:
      ManaPlayer::Instance->manaBoost += mult;
      break;
    case ModifyStatsType::MaxMP:
      ManaPlayer::Instance->buffIncreaseMaxManaMult += mult;
      ManaPlayer::Instance->buffIncreaseMaxManaFlat += flat;
      // Called once both parts are in, so the mana is told of the finished change.
      ManaPlayer::Instance->OnSkillBuffChange();
      break;
    case ModifyStatsType::GameSpeed:
      if (isPermanent) {
        // The speed is given in percent: a mult of 25 adds 0.25, and undoing it adds -0.25.
        GamePlayTimeController::Instance->AddPermanentBuffSpeed(mult / 100);
      } else {
        GamePlayTimeController::Instance->AddUnitBuffSpeed(mult / 100);
      }
      break;
    default:
      break;
  }
}

}  // namespace

void ExecuteBuff(const DataTypeBuff& data, bool isPermanent) {
  const auto& change = data.ValueOperate;
  if (change.modifyStatsType == ModifyStatsType::MaxCrystal)
    JDebug::SetMessageColor(fmt::format("ExecuteBuff MaxCrystal {}", change.flat), JDebug::kCyan);
  if (change.modifyStatsType == ModifyStatsType::CrystalDropChance)
    JDebug::SetMessageColor(fmt::format("ExecuteBuff CrystalDropChance {}", change.mult), JDebug::kCyan);
  Change(change.modifyStatsType, change.flat, change.mult, isPermanent);
}

// isPermanent must be the same as when the buff was applied, or the speed is taken from the other
// account.
void UnExecuteBuff(const DataTypeBuff& data, bool isPermanent) {
  Change(data.ValueOperate.modifyStatsType, -data.ValueOperate.flat, -data.ValueOperate.mult, isPermanent);
}

}  // namespace BuffSystemsOparate
