#include "player/wallet/UICurrency.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "app/widgets/UINotificationPoint.h"
#include "engine/ui/Text.h"
#include "player/wallet/CurrencyStorages.h"

using ExtensionNumberFormat::FormatValue;

void UICurrency::OnStart() {
  CurrencyStorages* wallet = CurrencyStorages::Instance;
  if (!wallet) return;
  wallet->Changed.Add(this, &UICurrency::Refresh);
  wallet->Received.Add(this, &UICurrency::ShowGain);
  Refresh();
}

void UICurrency::SetGlobalPowerFull(bool isFull) {
  isGlobalPowerFull_ = isFull;
  Refresh();
}

void UICurrency::Refresh() {
  const CurrencyStorages* wallet = CurrencyStorages::Instance;
  if (!wallet) return;
  if (CoinText) CoinText->text = FormatValue(wallet->Coin());
  if (CrystalText) CrystalText->text = fmt::format("{}/{}", FormatValue(wallet->Crystal()), wallet->maxCrystal);
  if (noticeSP_GlobalPower) noticeSP_GlobalPower->SetPoint(isGlobalPowerFull_ ? 0 : wallet->SkillPoint());
  if (noticeSP_Homecoming) noticeSP_Homecoming->SetPoint(wallet->SkillPoint());
  if (LevelText) LevelText->text = fmt::to_string(std::max(1, wallet->Level()));
}

void UICurrency::ShowGain(CostType type, std::int64_t amount) {
  if (Text* gain = type == CostType::Coin ? AddCoinText : AddLevelText) gain->text = fmt::format("+{}", amount);
}
