#include "engine/ui/Layout.h"

namespace {

// A run of items side by side: a row's only one, one of a grid's, or a single item of a column.
struct Line {
  std::vector<Widget*> items;
  Vec2 size;
};

Layout& AddLayout(Object& parent, std::string name, Box box, Flow flow, Vec2 spacing, Vec2 gravity) {
  auto& layout = AddWidget<Layout>(parent, std::move(name), box);
  layout.flow = flow;
  layout.spacing = spacing;
  layout.gravity = gravity;
  return layout;
}

}  // namespace

void Layout::Arrange() {
  std::vector<Widget*> items;
  for (const Object* child : object().Children())
    if (Widget* item = child->Get<Widget>(); item && child->IsActive() && !child->IsBeingDestroyed()) items.push_back(item);
  if (reversed) std::ranges::reverse(items);

  Vec2 room = Size() - padding * 2;
  std::vector<Line> lines;
  for (Widget* item : items) {
    item->anchor = Anchor::TopLeft;
    const Vec2 size = item->Size();
    if (lines.empty() || flow == Flow::Column || (flow == Flow::Grid && lines.back().size.x + spacing.x + size.x > room.x + 0.5f))
      lines.push_back({{}, {-spacing.x, 0}});
    Line& line = lines.back();
    line.items.push_back(item);
    line.size = {line.size.x + spacing.x + size.x, std::max(line.size.y, size.y)};
  }
  Vec2 used{0, lines.empty() ? 0 : -spacing.y};
  for (const Line& line : lines) used = {std::max(used.x, line.size.x), used.y + spacing.y + line.size.y};

  if (fitsContent) {
    const Vec2 fitted = flow == Flow::Row ? Vec2{used.x, room.y} : Vec2{room.x, used.y};
    SetSize(UnstretchedSize() + fitted - room);
    room = fitted;
  }

  float y = padding.y + (room.y - used.y) * gravity.y;
  for (const Line& line : lines) {
    // The last line of a grid keeps to the columns of the others.
    float x = padding.x + (room.x - (flow == Flow::Grid ? used.x : line.size.x)) * gravity.x;
    for (Widget* item : line.items) {
      const Vec2 size = item->Size();
      item->object().localPosition = Vec2{x, y + (line.size.y - size.y) / 2} + size * item->Pivot();
      x += size.x + spacing.x;
    }
    y += line.size.y + spacing.y;
  }
}

Layout& AddRow(Object& parent, std::string name, Box box, float spacing, float gravity) {
  return AddLayout(parent, std::move(name), box, Flow::Row, {spacing, 0}, {gravity, 0.5f});
}

Layout& AddColumn(Object& parent, std::string name, Box box, float spacing, float gravity) {
  return AddLayout(parent, std::move(name), box, Flow::Column, {0, spacing}, {0.5f, gravity});
}

Layout& AddGrid(Object& parent, std::string name, Box box, Vec2 spacing) {
  return AddLayout(parent, std::move(name), box, Flow::Grid, spacing, {});
}
