#include "town/items/UIItemSlot.h"

#include "app/helpers/ExtensionNumberFormat.h"
#include "collections/lists/Exhibit.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadItemData.h"
#include "engine/figures/SkeletonGraphic.h"

UIItemSlot& UIItemSlot::Init(const ItemPack& pack) {
  if (!pack.IsUnit()) return Init(pack.GetItem().ItemContainerToIcon());
  object().name = pack.IdItem();
  if (const DataPlayerHero* hero = ReadDataAllHeroStore::Instance().Find(pack.IdItem())) {
    const Exhibit looks = Exhibit::Of(*hero);
    cell_.Show({}, EnumName(ItemTier::S), looks.name);
    AddFigure(cell_.button.icon->object(), looks.figure, Box::Fill(), looks.idle,
              looks.skin.empty() ? FigureData::kDefaultSkin : looks.skin);
  } else {
    cell_.Show("icons/star", EnumName(ItemTier::S), fmt::format("Lv.{}", pack.amount));
  }
  return *this;
}

UIItemSlot& UIItemSlot::Init(const IconItem& item) {
  using namespace ExtensionNumberFormat;
  const ItemScriptable* definition = ReadItemData::Instance().Find(item.itemID);
  const bool isTime = item.itemID == ReadItemData::ID_AUTO_BATTLE;
  object().name = item.itemID;
  cell_.Show(item.sprite, EnumName(definition ? ShiftTier(definition->itemTier, 0) : ItemTier::S),
             isTime ? FormatTimeValue(item.itemAmount) : FormatValue(item.itemAmount));
  return *this;
}

UIItemSlot& AddItemSlot(Object& parent, Box box) {
  const BuildScope building;
  const Theme::ItemCell cell = Theme::AddItemCell(parent, "Reward", box);
  cell.button.myBTN->interactive = false;
  return cell.button.object().Add<UIItemSlot>(cell);
}
