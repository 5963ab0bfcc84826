#include "collections/castle/UpgradeButton.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/upgrades/FastUpgrade.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"

void UpgradeButton::OnStart() {
  if (kind == UnitType::Castle) {
    control_ = CastleUpgradeControl::Instance;
  } else {
    control_ = TownArchersCollectorControl::Instance;
  }
  if (!control_) return;
  upgradeBTN->onClick.Add(control_.Get(), &CoinUpgradeControl::UpgradeClick);
  upgradeBTN->onClick.Add(this, &UpgradeButton::FetchFastUpgrade);
  control_->LevelChanged.Add(this, &UpgradeButton::UpdateInfo);
  UpdateInfo();
}

void UpgradeButton::FetchFastUpgrade() const {
  if (!FastUpgrade::Instance) return;
  Object& offers = *FastUpgrade::Instance->panel0.root;
  offers.localPosition.x = object().localPosition.x + (offers.Get<Widget>()->Size().x - upgradeBTN->Size().x) / 2;
}

void UpgradeButton::UpdateInfo() {
  const bool isCap = control_->IsLevelCap();
  levelText->text = isCap ? "Lv. Max" : fmt::format("{}{}", kind == UnitType::Castle ? "Lv. " : "Lv.", control_->Level());
  costText->text = isCap ? "Max" : ExtensionNumberFormat::FormatValue(control_->NextLevelCost());
}
