#include "town/markets/UIMarketPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/texts/ExtensionDescription.h"
#include "definitions/buildings/MarketData.h"
#include "engine/figures/SkeletonGraphic.h"
#include "player/wallet/CurrencyStorages.h"
#include "town/markets/ExchangeMethod.h"
#include "town/markets/MarketControl.h"

namespace {

constexpr Vec2 kProductSize{222, 316};
constexpr size_t kPlaces = 12;

// "10,000 coins for 1 crystal", in pictures.
void LabelTrade(Object& line, Sprite given, int64_t price, Sprite got, int64_t amount) {
  Extension::ClearCards(line);
  const auto addAmount = [&line](Sprite icon, int64_t count) {
    Theme::AddIcon(line, icon, {}, 54);
    const std::string number =
        count < 100'000 ? ExtensionNumberFormat::FormatGrouped(static_cast<double>(count)) : ExtensionNumberFormat::FormatValue(count);
    Text& text = AddText(line, number, {0, 0, 200, 54}, Theme::kLabel.Sized(32));
    text.Place({0, 0, text.PreferredSize().x + 8, 54});
  };
  addAmount(given, price);
  AddText(line, "for", {0, 0, 64, 54}, Theme::kLabel.Sized(26).Colored(Theme::kPaleGold));
  addAmount(got, amount);
}

UIMarketPanel::TradeButton AddTradeButton(Object& counter, std::string name, float left, std::function<void()> trade) {
  ButtonDynamic& button = Theme::AddButton(counter, std::move(name), Tone::Blue, {left, 14, 400, 72});
  button.text->SetVisible(false);
  button.SetBTNAction(std::move(trade));
  return {&button, &AddRow(button.object(), "Trade", {0, 0, 400, 64}, 6, 0.5f).object()};
}

}  // namespace

void UIMarketPanel::Show(const DataBuilding& market) {
  CreateMarketButton();
  // The stall takes the last place, if there is one left.
  if (btns.size() < kPlaces) {
    Widget& place = AddGroup(*shelf, "Stall", {0, 0, kProductSize.x, kProductSize.y});
    auto& stall = AddWidget<SkeletonGraphic>(place, "Figure", {0, 0, kProductSize.x, 260});
    if (stall.SetFigure(market.figure)) stall.Loop("idle");
  }
  LabelTrade(*coinToCrystal.label, "icons/coin", MarketControl::CrystalPrice(), "icons/gem", 1);
  LabelTrade(*crystalToCoin.label, "icons/gem", 1, "icons/coin", MarketControl::CrystalWorth());
  if (!IsActivePanel()) OpenPanel();
}

void UIMarketPanel::CreateMarketButton() {
  Extension::ClearCards(*shelf);
  btns.clear();
  for (const MarketData* product : MarketControl::Products()) {
    const ItemScriptable& item = *product->itemProduct;
    const ItemTier colours = item.itemType == ItemType::Consumable ? item.itemTier : product->productAmount > 0 ? ItemTier::B : ItemTier::C;
    const ItemLooks looks{ExchangeMethod::Detail(*product), colours, product->icon ? product->icon : item.sprite};
    btns.emplace_back(&AddOfferCard(*shelf, kProductSize, looks, product->price, [this, product] { Click(*product); }));
  }
}

void UIMarketPanel::Click(const MarketData& product) {
  const std::string question =
      fmt::format("Purchase {} ?\nIt costs {}.", ExchangeMethod::Detail(product), ExtensionDescription::GetUnitToken(product.price));
  UIPanelController::Instance->confirmPanel->SetConfirmPanel(this, "Purchase ?", question,
                                                             [&product] { MarketControl::BuyProduct(product); });
}

UIMarketPanel& AddMarketPanel(Object& canvas) {
  auto& panel = AddGroup(canvas, "Market panel").object().Add<UIMarketPanel>();
  panel.showsPurse = true;
  Image& window = Theme::AddWindowFrame(panel, "Market", Box::Around({960, 596}, {1500, 872}));
  Layout& shelf = AddGrid(window, "Products", {46, 62, 1408, 650}, {14, 16});
  shelf.gravity = {0.5f, 0};
  panel.shelf = &shelf.object();

  Image& counter = Theme::AddWell(window, "Exchange", {46, 726, 1408, 106});
  AddText(counter, "Exchange", {28, 8, 480, 48}, Theme::kHeading.Sized(34));
  AddText(counter, "One crystal at a time.", {28, 56, 500, 38}, Theme::kBody.Sized(24));
  panel.coinToCrystal = AddTradeButton(counter, "Coin to crystal", 560, MarketControl::ExchangeCoinToCrystal);
  panel.crystalToCoin = AddTradeButton(counter, "Crystal to coin", 984, MarketControl::ExchangeCrystalToCoin);
  return panel;
}
