#include "town/markets/UIBlackMarketPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "definitions/buildings/DataBuilding.h"
#include "engine/figures/SkeletonGraphic.h"

namespace {

constexpr Vec2 kCardSize{290, 330}, kShelfSize{942, 366};

UIBlackMarketPanel::Shelf AddShelf(Object& window, std::string name, float top) {
  Image& well = Theme::AddWell(window, std::move(name), {494, top, kShelfSize.x, kShelfSize.y});
  Text& soldOut = AddText(well, "Sold out. More is on its way.", Box::Fill(), Theme::kBody.Sized(32).Aligned(Align::Center));
  return {&AddRow(well, "Offers", {0, 0, kShelfSize.x, kShelfSize.y}, 18, 0.5f).object(), &soldOut};
}

}  // namespace

void UIBlackMarketPanel::Shelf::Clear() const {
  Extension::ClearCards(*row);
  soldOut->SetVisible(true);
}

void UIBlackMarketPanel::Shelf::Add(const ItemLooks& looks, const Cost& price, const std::function<void()>& action) const {
  soldOut->SetVisible(false);
  Object& card = AddOfferCard(*row, kCardSize, looks, price, action).object();
  const std::string tier = EnumName(looks.tier);
  AddText(Theme::AddIcon(card, "items/tier-" + tier, {46, 46}, 60), tier, Box::Fill(), TextStyle{.size = 30, .shrink = false});
}

void UIBlackMarketPanel::Show(const DataBuilding& building) {
  wordsText->text = building.detail;
  if (wagon->SetFigure(building.figure)) wagon->Loop("idle");
  if (!IsActivePanel()) OpenPanel();
}

UIBlackMarketPanel& AddBlackMarketPanel(Object& canvas) {
  auto& panel = AddGroup(canvas, "Black Market panel").object().Add<UIBlackMarketPanel>();
  panel.showsPurse = true;
  Image& window = Theme::AddWindowFrame(panel, "Black Market", Box::Around({960, 592}, {1480, 850}));
  panel.clearBTN = &Theme::AddButton(window, "Remove", Tone::Blue, {60, -40, 200, 62});
  panel.wagon = &AddWidget<SkeletonGraphic>(window, "Wagon", {60, 90, 400, 330});
  panel.wordsText = &AddText(window, "", {60, 450, 410, 180}, Theme::kBody.Sized(28).Aligned(Align::Center));
  panel.resetTimeTMP = &Theme::AddPill(window, "Countdown", "collection/clock", {90, 680, 360, 58});
  panel.equipmentShelf = AddShelf(window, "Equipment", 62);
  panel.itemShelf = AddShelf(window, "Items", 442);
  return panel;
}
