#pragma once

#include <span>
#include <vector>

#include "definitions/items/ItemContainer.h"
#include "engine/core/Ref.h"

class Object;
class Text;
class UIItemSlot;

// A boss's rewards as the preview and the result show them: a slot for each item, and a line of text for the experience.
struct BossRewardRow {
  Ref<Object> content;
  Ref<Text> expText;
  float slotSize = 124;

  // In place of those before. The slots come in the order of their items.
  std::vector<Ref<UIItemSlot>> CreateItemIcon(std::span<const ItemContainer> items) const;
};
