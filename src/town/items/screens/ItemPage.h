#pragma once

#include <array>

#include "app/Theme.h"
#include "town/items/ItemLooks.h"

class DataUnit;
class TierGlow;

// Everything about one item or piece, from top to bottom. It only shows: all its buttons start out hidden, and whoever fills it brings
// out the ones that fit. What is hidden leaves its room to the picture.
class ItemPage : public Layout {
 public:
  static constexpr Vec2 kSize{490, 736};

  struct StatRow {
    Ref<Widget> row;
    Ref<Image> icon, arrow;
    Ref<Text> name, now, next;
  };

  Ref<Image> showcase, icon, classImage;
  Ref<TierGlow> glow;
  Ref<Text> tierText, levelText, headerText, kindText, detailText;
  std::array<StatRow, 3> stats;
  Ref<Widget> costRow, tradeRow;
  Ref<Image> materialIcon;
  Ref<Text> materialText, successRateText;
  Ref<ButtonDynamic> upgradeButton, sellButton, disintegrateButton, actionButton, priceButton;

  // Only the picture and the name.
  void Show(const ItemLooks& looks, std::string corner = {});
  // With an amount, it stands in the picture's corner.
  void ShowItem(const DataTypeItem& item, std::optional<int> amount = std::nullopt);
  void ShowEquipment(const DataTypeEquipment& equipment);
  // After ShowEquipment: the next level's numbers, chance and price, with the button; or "Max Level".
  void ShowUpgrade(const DataTypeEquipment& equipment);
  // After both: names the stats that would do nothing for the unit.
  void MarkIdleStats(const DataTypeEquipment& equipment, const DataUnit& unit);
  // In the place of the description.
  void ShowRemark(std::string remark);
  void ShowSale(const Cost& price, bool canDisintegrate);

  // The picture's answer to good or bad luck.
  void Cheer();
  void Shudder();

  void Arrange() override;
};

ItemPage& AddItemPage(Object& parent, Vec2 corner);

// The window that holds a page and nothing else.
inline constexpr Vec2 kItemWindowSize = ItemPage::kSize + Vec2{100, 104};
inline constexpr Vec2 kItemWindowCorner{50, 56};
