#include "collections/upgrades/FastUpgrade.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/helpers/IfPresent.h"
#include "bosses/screens/WorldBossVFXButton.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr int kCountForOffer = 3;
constexpr float kOpenSeconds = 3;

}  // namespace

void FastUpgrade::Counting() { upgradeCount_ = std::min(upgradeCount_ + 1, kCountForOffer); }

void FastUpgrade::PreUpgradePanel0(Subject subject, const LevelUp& levelUp) {
  Check(panel0, std::exchange(currentUnitType_, subject.unitType) == subject.unitType);
  if (!Offer(panel0, subject, levelUp)) Close(panel0);
}

void FastUpgrade::PreUpgradePanel1(const std::string& unitID, Subject subject, const LevelUp& levelUp) {
  Check(panel1, std::exchange(currentUnitID_, unitID) == unitID);
  if (!Offer(panel1, subject, levelUp)) Show(panel1, false);
}

void FastUpgrade::Check(Panel& panel, bool isSameSubject) {
  if (!isSameSubject) Close(panel);
  if (upgradeCount_ == kCountForOffer) Show(panel, true);
  panel.autoClose.Stop();
  panel.autoClose = After(kOpenSeconds, [this, &panel] { Close(panel); });
}

bool FastUpgrade::Offer(Panel& panel, Subject subject, const LevelUp& levelUp) {
  bool isAny = false;
  for (size_t index = 0; index < fastValue.size(); ++index) {
    ButtonDynamic& button = *panel.btns[index];
    const int amount = fastValue[index];
    const int price = FormulaCurrency::PreCostUpgradeUnit(subject.unitType, subject.level, amount);
    const bool isCapped = subject.levelCap != 0 && subject.level + amount >= subject.levelCap;
    const bool isOffered = !isCapped && CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Coin, price);
    button.Visible(isOffered);
    if (!isOffered) continue;
    button.subText->text = ExtensionNumberFormat::FormatValue(price);
    button.SetBTNAction([=] { levelUp(amount); });
    isAny = true;
  }
  return isAny;
}

void FastUpgrade::Close(Panel& panel) {
  upgradeCount_ = 0;
  panel.autoClose.Stop();
  Show(panel, false);
}

// The castle's offers have the player's attention as a window would.
void FastUpgrade::Show(Panel& panel, bool isShown) {
  if (panel.root->IsActive() == isShown) return;
  panel.root->SetActive(isShown);
  if (&panel == &panel0) IfPresent(isShown ? &WorldBossVFXButton::CallDisableVFX : &WorldBossVFXButton::CallDisplayVFX);
}

FastUpgrade::Panel AddFastUpgradePanel(Object& parent, Vec2 center, std::function<void()> close) {
  constexpr Vec2 kButton{124, 84};
  // From the left, so that no button moves under the finger when a dearer one goes.
  Layout& row = AddRow(parent, "Fast upgrade", Box::Around(center, {close ? 472.f : 396.f, kButton.y}), 12);
  row.SetVisible(false);
  Theme::PopWhenShown(row);
  // It covers others, to whom the hand may already be on its way.
  Theme::IgnoreEarlyTaps(row, /*evenByTap=*/true);

  FastUpgrade::Panel panel{.root = &row.object()};
  for (size_t index = 0; index < panel.btns.size(); ++index) {
    ButtonDynamic& button =
        Theme::AddButton(row, fmt::format("+{}", FastUpgrade::fastValue[index]), Tone::Violet, {0, 0, kButton.x, kButton.y});
    // The button below shows the coin.
    button.text->Place({8, 4, -8, 40});
    button.subText = &AddText(button.object(), "", {8, 42, -8, 32}, Theme::kLabel.Sized(26).Colored(Theme::kPaleGold));
    panel.btns[index] = &button;
  }
  if (close) Theme::AddTile(row, "Close", "icons/close", Tone::Coral, {0, 0, 62, 62}).SetBTNAction(std::move(close));
  return panel;
}
