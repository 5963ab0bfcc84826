#include "town/buildings/BuildingItemList.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UIConfirmPanel.h"
#include "app/panels/UIPanelController.h"
#include "app/sound/SoundControl.h"
#include "app/texts/ExtensionDescription.h"
#include "collections/details/ExhibitPage.h"
#include "collections/details/UIOfferButton.h"
#include "collections/details/UnitStage.h"
#include "collections/lists/CardLooks.h"
#include "collections/lists/MenuListPanel.h"
#include "collections/unlocks/UIFilterLock.h"
#include "player/units/PlayerUnlockUnit.h"
#include "town/buildings/BuildingList.h"

namespace {

using Ware = BuildingItemShop::Ware;

constexpr float kSlotSide = 112, kSlotStep = 142;

std::string LevelText(int level) { return level > 0 ? fmt::format("+{}", level) : ""; }

UIOfferButton::Price Tag(const Cost& price) { return {price.costType, price.cost, ExtensionDescription::GetUnitToken(price)}; }

Text& AddShelfHeading(Object& list) { return AddText(list, "", {0, 0, 564, 34}, Theme::kHeading); }

void ShowDetail(BuildingItemShop& shop, const Ware& ware);

void CreateCard(BuildingItemShop& shop, const Ware& ware) {
  const Exhibit looks{.id = ware.id, .name = ware.looks.name, .picture = ware.looks.icon, .colours = shop.ExhibitOf(ware.id).colours};
  UICardUnitMenuList& card = MenuListPanel::Get().CreateCard(looks, shop.IsEquipped(ware.id), [&shop, &ware] { ShowDetail(shop, ware); });
  if (const std::optional<int> level = shop.LevelOf(ware.id)) return card.SetLevelText(*level > 0 ? LevelText(*level) : "Owned");
  if (!ware.lock || !CardLooks::SetFilterLock(card, *ware.lock)) CardLooks::SetPrice(card, ware.price.costType, ware.price.cost);
}

void AddSlots(BuildingItemShop& shop, Object& notes) {
  const std::vector<std::string>& slots = shop.Slots();
  const bool isFull = std::ranges::count(slots, "") == 0;
  Image& rack = Theme::AddWell(notes, "Slots", {0, 0, PageLayout::kFactsWidth, 204});
  AddText(rack, "In use", {22, 8, 160, 44}, Theme::kHeading);
  AddText(rack, isFull ? "Another one replaces the first" : "Only these work in battle", {180, 8, -22, 44},
          Theme::kCaption.Aligned(Align::Right));
  for (size_t index = 0; index < slots.size(); ++index) {
    const Box place{40 + kSlotStep * static_cast<float>(index), 72, kSlotSide, kSlotSide};
    const auto ware = std::ranges::find(shop.Wares(), slots[index], &Ware::id);
    if (ware == shop.Wares().end()) {
      AddImage(rack, "items/empty-place", {place.x - 7, place.y - 7, place.w + 14, place.h + 14}).alpha = 0.3f;
      continue;
    }
    const Theme::ItemCell cell = Theme::AddItemCell(rack, fmt::format("Slot {}", index), place);
    cell.Show(ware->looks.icon, EnumName(ware->looks.tier), LevelText(*shop.LevelOf(ware->id)));
    cell.button.SetBTNAction([&shop, &shown = *ware] { ShowDetail(shop, shown); });
  }
}

void OfferPurchase(BuildingItemShop& shop, const Ware& ware, ExhibitPage& page) {
  if (ware.lock && !PlayerUnlockUnit::Instance->IsUnlockLock(*ware.lock)) return page.equipBTN->Refuse("Buy", LockHint(*ware.lock));
  page.equipBTN->Sell("Buy", Tone::Gold, Tag(ware.price), [&shop, &ware, &page] {
    UIPanelController::Instance->confirmPanel->SetConfirmPanel(&shop, "Purchase ?", "Are you sure ?", [&shop, &ware, &page] {
      if (!shop.Purchase(ware.id)) return;
      ShowBuildingItems(shop, ware);
      page.stage->Cheer();
    });
  });
}

void OfferUpgrade(BuildingItemShop& shop, const Ware& ware, int level, ExhibitPage& page) {
  page.levelUpBTN->Sell("Upgrade", Tone::Gold, Tag(shop.UpgradePrice(ware.id, level)), [&shop, &ware, &page] {
    if (!shop.Upgrade(ware.id)) return;
    ShowBuildingItems(shop, ware);
    page.stage->ShowLevelsGained(1);
  });
}

void OfferSlot(BuildingItemShop& shop, const Ware& ware, ExhibitPage& page) {
  const bool isEquipped = shop.IsEquipped(ware.id);
  page.equipBTN->Offer(isEquipped ? "Unequip" : "Equip", isEquipped ? Tone::Blue : Tone::Green, "", [&shop, &ware, &page, isEquipped] {
    isEquipped ? shop.UnEquip(ware.id) : shop.Equip(ware.id);
    ShowBuildingItems(shop, ware);
    if (isEquipped) return;
    IfPresent(&SoundControl::PlayUISound, Sound("equip"));
    page.stage->Cheer();
  });
}

void ShowDetail(BuildingItemShop& shop, const Ware& ware) {
  ExhibitPage& page = *MenuListPanel::Get().exhibitPage;
  const std::optional<int> level = shop.LevelOf(ware.id);
  page.Show(shop.ExhibitOf(ware.id), LevelText(level.value_or(0)));
  shop.Describe(page, ware.id, level.value_or(0));
  AddSlots(shop, *page.notes);

  if (!level) return OfferPurchase(shop, ware, page);
  if (*level < ware.levelCap) OfferUpgrade(shop, ware, *level, page);
  OfferSlot(shop, ware, page);
}

}  // namespace

void ShowBuildingItems(BuildingItemShop& shop, const Ware& shown) {
  PrepareBuildingList(shop, shop.ShopTitle());
  std::string_view shelf;
  for (const Ware& ware : shop.Wares()) {
    if (std::exchange(shelf, ware.shelf) != ware.shelf) MenuListPanel::Get().CreateCustomCard(AddShelfHeading).text = shelf;
    CreateCard(shop, ware);
  }
  MenuListPanel::Get().OpenPanel();
  ShowDetail(shop, shown);
}
