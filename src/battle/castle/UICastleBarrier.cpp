#include "battle/castle/UICastleBarrier.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/ExtensionTime.h"
#include "app/helpers/JMath.h"
#include "battle/castle/CastleUnit.h"
#include "battle/phases/GameState.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "player/wallet/CurrencyStorages.h"

void UICastleBarrier::ActivateBarrier(CastleUnit& castleUnit) {
  castleUnit_ = &castleUnit;
  isActiveBarrier = true;
  UpdateBar();
  if (myBar) myBar->SetActive(true);
}

void UICastleBarrier::DeactivateBarrier() {
  isActiveBarrier = false;
  if (myBar) myBar->SetActive(false);
}

int UICastleBarrier::DamagedBarrier(int damagevalue) {
  const float beyond = static_cast<float>(damagevalue) - currentValue;
  currentValue = std::max(-beyond, 0.f);
  UpdateBar();
  return JMath::JRoundIntUp(std::max(beyond, 0.f));
}

void UICastleBarrier::OnUpdate() {
  if (!isActiveBarrier || currentValue >= maxValue || Time::Delta() == 0 || ExtensionTime::IsSkipFrame(3)) return;
  if (!GameState::IsPlaying() || !ManaCostBarrier()) return;
  currentValue = std::min(maxValue, currentValue + barrierRegen * Time::Delta());
  UpdateBar();
}

bool UICastleBarrier::ManaCostBarrier() const {
  return CurrencyStorages::Instance->PayCostCurrency(CostType::Mana, JMath::JRoundToInt(barrierRegen * 0.1f), false);
}

void UICastleBarrier::UpdateBar() {
  if (fillBar && currentValue != 0 && maxValue != 0) fillBar->fill = currentValue / maxValue;
  if (!valueText) return;
  valueText->text = fmt::format("{:.0f}", currentValue);
  if (castleUnit_ && GameState::Is(StateGame::PreparePhase))
    valueText->text += " || " + ExtensionNumberFormat::FormatValue(castleUnit_->currentMaxHP);
}
