/*
 * Fills the row anew with the given rewards, as slots and a line of text.
 */
#include "bosses/screens/BossRewardRow.h"

#include <fmt/format.h>

#include "app/helpers/Extension.h"
#include "app/helpers/ExtensionNumberFormat.h"
#include "definitions/stores/ReadItemData.h"
#include "engine/ui/Text.h"
#include "town/items/UIItemSlot.h"

std::vector<Ref<UIItemSlot>> BossRewardRow::CreateItemIcon(std::span<const ItemContainer> items) const {
  Extension::ClearCards(*content);
  std::vector<Ref<UIItemSlot>> slots;
  int experience = 0;
  for (const ItemContainer& item : items) {
    if (ReadItemData::IsCurrency(item.itemID) == CostType::Exp) {
      // Experience takes no slot, so the returned list can be shorter than the items. If it came
      // twice, the last amount would be shown; if not at all, the line says 0.
      experience = item.amount;
    } else {
      slots.emplace_back(&AddItemSlot(*content, {0, 0, slotSize, slotSize}).Init(item.ItemContainerToIcon()));
    }
  }
  expText->text = fmt::format("EARN {} EXP", ExtensionNumberFormat::FormatValue(experience));
  return slots;
}
