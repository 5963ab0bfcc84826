#include "collections/details/UIOfferButton.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "player/wallet/CurrencyStorages.h"

namespace {

constexpr Box kLabelAboveNote{14, 3, -14, 46}, kLabelAlone{14, 0, -14, 86};

}  // namespace

Sprite CurrencyIcon(CostType currency) {
  return currency == CostType::Crystal ? "icons/gem" : currency == CostType::SkillPoint ? "items/iSP" : "icons/coin";
}

void UIOfferButton::OnStart() {
  if (CurrencyStorages::Instance) CurrencyStorages::Instance->Changed.Add(this, &UIOfferButton::ShowPrice);
}

void UIOfferButton::Offer(const std::string& label, Tone tone, const std::string& note, Action action) {
  tone_ = tone;
  price_.reset();
  object().name = label;
  button->Visible(true);
  button->SetButtonActive(action != nullptr);
  button->ClearBTNAction();
  button->SetBTNAction(std::move(action));
  Theme::SetTone(*button, tone);
  button->SetTextBTN(label);
  button->text->Place(note.empty() ? kLabelAlone : kLabelAboveNote);
  button->icon->SetVisible(false);
  button->subText->text = note;
  button->subText->style.color = Theme::kPaleGold;
}

void UIOfferButton::Refuse(const std::string& label, const std::string& reason) { Offer(label, Tone::Grey, reason, {}); }

void UIOfferButton::Sell(const std::string& label, Tone tone, Price price, Action action) {
  Offer(label, tone, price.text, std::move(action));
  button->icon->sprite = CurrencyIcon(price.currency);
  button->icon->SetVisible(true);
  price_ = std::move(price);
  ShowPrice();
}

void UIOfferButton::ShowPrice() {
  if (!price_) return;
  const CurrencyStorages& wallet = *CurrencyStorages::Instance;
  const bool canPay = wallet.CheckEnoughCurrency(price_->currency, price_->amount);
  const std::string missing = ExtensionNumberFormat::FormatValue(price_->amount - wallet.GetCurrentCurrency(price_->currency));
  Theme::SetTone(*button, canPay ? tone_ : Tone::Grey);
  button->subText->text = canPay ? price_->text : fmt::format("{}  (need {} more)", price_->text, missing);
  button->subText->style.color = canPay ? Theme::kPaleGold : Theme::kTooDear;
}

UIOfferButton& AddOfferButton(Object& parent, float width) {
  ButtonDynamic& button = Theme::AddPriceButton(parent, "Offer", Tone::Grey, {0, 0, width, 96});
  auto& offer = button.object().Add<UIOfferButton>();
  offer.button = &button;
  return offer;
}
