#include "player/wallet/LevelControl.h"

#include <cmath>

#include "app/helpers/Extension.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"
#include "player/wallet/CurrencyStorages.h"

void LevelControl::OnStart() {
  if (!CurrencyStorages::Instance) return;
  CurrencyStorages::Instance->Changed.Add(this, &LevelControl::UpdateExpBar);
  UpdateExpBar();
}

void LevelControl::UpdateExpBar() {
  const CurrencyStorages& wallet = *CurrencyStorages::Instance;
  const int needed = FormulaCurrency::GetEXPLevelUp(static_cast<float>(std::max(1, wallet.Level())));
  const float fraction = Clamp01(std::abs(wallet.EXP()) / static_cast<float>(std::max(1, needed)));
  if (std::exchange(shownFraction_, fraction) == fraction) return;

  if (expValueTextM) expValueTextM->text = fmt::format("{:.2f} %", fraction * 100);
  glide_.Stop();
  if (fillBar) glide_ = Extension::SliderBarUpdate(*fillBar, fillBar->fill, fraction);
}
