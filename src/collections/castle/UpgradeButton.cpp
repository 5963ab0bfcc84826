#include "collections/castle/UpgradeButton.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "collections/archers/TownArchersCollectorControl.h"
#include "collections/castle/CastleUpgradeControl.h"
#include "collections/upgrades/FastUpgrade.h"
#include "engine/ui/Button.h"
#include "engine/ui/Text.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

class PriceWatch : public Component {
 public:
  PriceWatch(ButtonDynamic& button, UnitType kind) : button_(&button), kind_(kind) {}

  void OnLateUpdate() override {
    const CoinUpgradeControl* upgrade = CastleUpgradeControl::Instance;
    if (kind_ == UnitType::TownArcher) upgrade = TownArchersCollectorControl::Instance;
    if (!upgrade || !CurrencyStorages::Instance) return;
    const bool affordable = !upgrade->IsLevelCap() && upgrade->NextLevelCost() <= CurrencyStorages::Instance->Coin();
    if (affordable == shown_) return;
    shown_ = affordable;
    Theme::SetTone(*button_, affordable ? Tone::Green : Tone::Grey);
    button_->subText->style.color = affordable ? Theme::kPaleGold : Theme::kTooDear;
  }

 private:
  Ref<ButtonDynamic> button_;
  UnitType kind_;
  bool shown_ = true;
};

}  // namespace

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

Object& AddUpgradeButton(Object& parent, const std::string& label, UnitType kind, Box box) {
  ButtonDynamic& button = Theme::AddPriceButton(parent, label, Tone::Green, box);
  Object& object = button.object();
  object.name = label + " level-up";
  button.text->Place({18, 1, box.w / 2 - 18, 34});
  object.Add<PriceWatch>(button, kind);

  auto& upgrade = object.Add<UpgradeButton>();
  upgrade.kind = kind;
  upgrade.upgradeBTN = button.myBTN;
  upgrade.costText = button.subText;
  upgrade.levelText =
      &AddText(object, "", {18, 31, box.w / 2 - 18, 28}, Theme::kLabel.Sized(24).Colored(Theme::kPaleGold).Aligned(Align::Left));
  return object;
}
