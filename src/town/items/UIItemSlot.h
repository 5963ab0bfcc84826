#pragma once

#include "app/Theme.h"
#include "definitions/items/ItemPack.h"

// A reward as it is promised or shown afterwards: the frame of its tier, its icon and its amount. It lets the pointer through.
class UIItemSlot : public Component {
 public:
  explicit UIItemSlot(Theme::ItemCell cell) : cell_(cell) {}

  // For a new slot. A hero is shown in person; any other unit as a star with its level.
  UIItemSlot& Init(const ItemPack& pack);
  // Auto battle is shown as a length of time.
  UIItemSlot& Init(const IconItem& item);
  void SetCustomTextValue(std::string text) { cell_.button.SetTextBTN(text); }

 private:
  Theme::ItemCell cell_;
};

// A square of 80 to 160. Plays find it by the id of what it shows.
UIItemSlot& AddItemSlot(Object& parent, Box box = {0, 0, 124, 124});
