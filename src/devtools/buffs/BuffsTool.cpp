#include "devtools/buffs/BuffsTool.h"

#include "battle/castle/ManaPlayer.h"
#include "battle/phases/GamePlayTimeController.h"
#include "devtools/inspector/Inspector.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/buffs/PermanentBuffKinds.h"

namespace {

class BuffMeter : public Component {
 public:
  float speedBonus = 0, goldBoost = 0, expBoost = 0, maxMana = 0;

  void OnUpdate() override {
    speedBonus = GamePlayTimeController::Instance->SpeedUnitBuff();
    goldBoost = CurrencyStorages::Instance->goldBoost;
    expBoost = CurrencyStorages::Instance->expBoost;
    maxMana = ManaPlayer::Instance->currentMaxMana;
  }

  FIELDS(speedBonus, goldBoost, expBoost, maxMana);
};

}  // namespace

void AddBuffsTool(Object& root, Inspector& inspector) {
  inspector.Show(root.Add<BuffMeter>(), "Meter");
  inspector.Show(root.Add<GameSpeedPermanentBuff>()).percentBuff = 50;
  inspector.Show(root.Add<GoldPermanentBuff>()).container = {0, 25, ModifyStatsType::BonusGold};
  inspector.Show(root.Add<GoldKillPermanentBuff>()).value = 5;
  inspector.Show(root.Add<HPCastlePermanentBuff>()).container = {0, 10, ModifyStatsType::HP};
  inspector.Show(root.Add<MaxManaPermanentBuff>()).container = {50, 0, ModifyStatsType::MaxMP};
  inspector.Show(root.Add<NormalPermanentBuffSkill>()).container = {0, 30, ModifyStatsType::EXP};
}
