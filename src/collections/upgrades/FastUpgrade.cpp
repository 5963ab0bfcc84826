#include "collections/upgrades/FastUpgrade.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "definitions/formulas/FormulaCurrency.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr int kHighestCount = 6;
constexpr float kOpenSeconds = 3;

}  // namespace

void FastUpgradeBTN::Active(int value, int cost) {
  AmountValue = value;
  Cost = cost;
  isActive = true;
  myBtn->subText->text = ExtensionNumberFormat::FormatValue(cost);
  myBtn->Visible(true);
}

void FastUpgradeBTN::Close() {
  Cost = 0;
  isActive = false;
  myBtn->Visible(false);
}

void FastUpgrade::Counting() { upgradeCount_ = std::min(upgradeCount_ + 1, kHighestCount); }

void FastUpgrade::PreUpgradePanel0(Subject subject, const LevelUp& levelUp) {
  Check(panel0, std::exchange(currentUnitType_, subject.unitType) == subject.unitType);
  if (!Offer(panel0, subject, levelUp)) Close(panel0);
}

void FastUpgrade::PreUpgradePanel1(const std::string& unitID, Subject subject, const LevelUp& levelUp) {
  Check(panel1, std::exchange(currentUnitID_, unitID) == unitID);
  if (!Offer(panel1, subject, levelUp)) panel1.root->SetActive(false);
}

void FastUpgrade::Check(Panel& panel, bool isSameSubject) {
  if (!isSameSubject) Close(panel);
  if (IsPreUpgrade()) panel.root->SetActive(true);
  panel.autoClose.Stop();
  panel.autoClose = After(kOpenSeconds, [this, &panel] { Close(panel); });
}

bool FastUpgrade::Offer(Panel& panel, Subject subject, const LevelUp& levelUp) {
  bool isAny = false;
  for (size_t index = 0; index < fastValue.size(); ++index) {
    FastUpgradeBTN& button = *panel.btns[index];
    const int amount = fastValue[index];
    const int price = FormulaCurrency::PreCostUpgradeUnit(subject.unitType, subject.level, amount);
    const bool isCapped = subject.levelCap != 0 && subject.level + amount >= subject.levelCap;
    if (isCapped || !CurrencyStorages::Instance->CheckEnoughCurrency(CostType::Coin, price)) {
      button.Close();
      continue;
    }
    button.Active(amount, price);
    button.myBtn->SetBTNAction([=] { levelUp(price, amount); });
    isAny = true;
  }
  return isAny;
}

void FastUpgrade::Close(Panel& panel) {
  ResetCounting();
  panel.autoClose.Stop();
  panel.root->SetActive(false);
  for (FastUpgradeBTN* button : panel.btns) button->Close();
}

FastUpgrade::Panel AddFastUpgradePanel(Object& parent, Vec2 center, std::function<void()> close) {
  constexpr Vec2 kButton{164, 84};
  // From the left, so that no button moves under the finger when a dearer one goes.
  Layout& row = AddRow(parent, "Fast upgrade", Box::Around(center, {close ? 596.f : 520.f, kButton.y}), 14);
  row.SetVisible(false);
  Theme::PopWhenShown(row);

  FastUpgrade::Panel panel{.root = &row.object()};
  for (size_t index = 0; index < panel.btns.size(); ++index) {
    ButtonDynamic& button =
        Theme::AddPriceButton(row, fmt::format("+{}", FastUpgrade::fastValue[index]), Tone::Violet, {0, 0, kButton.x, kButton.y});
    panel.btns[index] = &button.object().Add<FastUpgradeBTN>();
    panel.btns[index]->myBtn = &button;
  }
  if (close) Theme::AddTile(row, "Close", "icons/close", Tone::Coral, {0, 0, 62, 62}).SetBTNAction(std::move(close));
  return panel;
}
