#include "town/items/screens/UISellItemAmount.h"

#include <algorithm>
#include <cmath>

#include "app/helpers/ExtensionNumberFormat.h"
#include "town/items/InventoryItemSystem.h"
#include "town/items/ItemButton.h"

void UISellItemAmount::OpenSellAmount(const DataTypeItem& sold, Chosen sell) {
  maximumNote->SetVisible(false);
  sellButton->Visible(true);
  consumeButton->Visible(false);
  Open("Sell", sold, InventoryItemSystem::Instance->GetAmountItem(sold.itemID), std::move(sell));
}

void UISellItemAmount::OpenConsumeAmount(const DataTypeItem& box, Chosen consume) {
  const InventoryItemSystem& inventory = *InventoryItemSystem::Instance;
  const int owned = inventory.GetAmountItem(box.itemID);
  const int most = std::min({owned, inventory.InventoryCapacityLeft(), maxAmountPerTime});
  maximumNote->text =
      most == maxAmountPerTime ? fmt::format("*Maximum {} item per time", most) : fmt::format("*Your bag has room for {}", most);
  maximumNote->SetVisible(most < owned);
  sellButton->Visible(false);
  consumeButton->Visible(true);
  Open("Consume", box, most, std::move(consume));
}

void UISellItemAmount::Open(const std::string& head, const DataTypeItem& shown, int maxAmount, Chosen chosen) {
  headText->text = head;
  item->AddItemData(shown);
  priceItem_ = shown.price.cost;
  maxAmount_ = std::max(maxAmount, 1);
  chosen_ = std::move(chosen);
  SetAmount(maxAmount_);
  object().SetAsLastSibling();
  OpenPanel();
}

void UISellItemAmount::SetAmount(int amount) {
  amountItem_ = std::clamp(amount, 1, maxAmount_);
  slider->SetValueSilently(maxAmount_ > 1 ? static_cast<float>(amountItem_ - 1) / static_cast<float>(maxAmount_ - 1) : 1);
  ShowAmount();
}

void UISellItemAmount::OnSlide(float position) {
  amountItem_ = std::min(Saturate<int>(std::rint((maxAmount_ - 1) * double{position}) + 1), maxAmount_);
  ShowAmount();
}

void UISellItemAmount::ShowAmount() {
  amountText->text = ExtensionNumberFormat::FormatValue(amountItem_);
  sellButton->subText->text = ExtensionNumberFormat::FormatValue(int64_t{priceItem_} * amountItem_);
}

void UISellItemAmount::Confirm() {
  ClosePanel();
  chosen_(amountItem_);
}

UISellItemAmount& AddAmountPanel(Object& canvas) {
  auto framed = Theme::AddWindow<UISellItemAmount>(canvas, "", {760, 520});
  UISellItemAmount& panel = framed.panel;
  Object& window = framed.window;
  window.name = "Amount window";
  panel.headText = &Theme::AddRibbon(window, "", Tone::Coral, {190, -34, 380, 68}).text;
  panel.item = &AddItemButton(window, {190, 76, 140, 140});
  panel.item->button->myBTN->interactive = false;
  panel.amountText = &AddText(Theme::AddWell(window, "Amount", {360, 100, 210, 92}), "", Box::Fill(8), Theme::kTitle.Sized(56));

  panel.slider = &Theme::AddSlider(window, "How many", {180, 250, 400, 58});
  panel.slider->onChanged.Add(&panel, &UISellItemAmount::OnSlide);
  Theme::AddButton(window, "-", Tone::Blue, {56, 246, 68, 66}).SetBTNAction([&panel] { panel.Step(-1); });
  Theme::AddButton(window, "+", Tone::Blue, {636, 246, 68, 66}).SetBTNAction([&panel] { panel.Step(1); });
  panel.maximumNote = &AddText(window, "", {60, 322, 640, 36}, Theme::kCaption.Aligned(Align::Center));

  const Box main{210, 372, 340, 96};
  panel.sellButton = &Theme::AddPriceButton(window, "Sell", Tone::Gold, main);
  panel.consumeButton = &Theme::AddButton(window, "Consume", Tone::Gold, main);
  for (const Ref<ButtonDynamic>& button : {panel.sellButton, panel.consumeButton}) button->SetBTNAction([&panel] { panel.Confirm(); });
  return panel;
}
