#include "town/markets/UIOfferCard.h"

#include "app/Theme.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "collections/details/UIOfferButton.h"
#include "player/wallet/CurrencyStorages.h"

void UIOfferCard::OnStart() { CurrencyStorages::Instance->Changed.Add(this, &UIOfferCard::ShowPrice); }

void UIOfferCard::ShowPrice() {
  const bool canPay = CurrencyStorages::Instance->CheckEnoughCurrency(price.costType, price.cost);
  Theme::SetTone(*priceButton, canPay ? Tone::Green : Tone::Grey);
  priceButton->text->style.color = canPay ? Theme::kLabel.color : Theme::kTooDear;
}

UIOfferCard& AddOfferCard(Object& parent, Vec2 size, const ItemLooks& looks, const Cost& price, const std::function<void()>& action) {
  const BuildScope building;
  ButtonDynamic& whole = Theme::AddPictureButton(parent, looks.name + " offer", {}, {0, 0, size.x, size.y});
  whole.SetBTNAction(action);
  Image& face = Theme::AddCard(whole.object(), "Face", Box::Fill());

  const float pictureHeight = size.y - 150;
  Image& showcase = AddImage(face, "items/showcase-" + EnumName(looks.tier), {8, 8, size.x - 16, pictureHeight});
  const Vec2 middle{size.x / 2 - 8, pictureHeight / 2};
  Theme::AddIcon(showcase, "collection/rays", middle, pictureHeight).color = Color::Hex(0xFFFDE0, 0.8f);
  Theme::AddIcon(showcase, looks.LargeIcon(), middle, pictureHeight * 0.86f);
  AddText(face, looks.name, {8, pictureHeight + 10, -8, 46}, Theme::kTitle.Sized(26));

  auto& card = whole.object().Add<UIOfferCard>();
  card.price = price;
  card.priceButton = &Theme::AddButton(face, ExtensionNumberFormat::FormatValue(price.cost), Tone::Green,
                                       {18, size.y - 88, size.x - 36, 68}, CurrencyIcon(price.costType));
  card.priceButton->object().name = "Price";
  card.priceButton->SetBTNAction(action);
  card.ShowPrice();
  return card;
}
