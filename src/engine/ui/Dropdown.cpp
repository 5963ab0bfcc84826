#include "engine/ui/Dropdown.h"

#include "engine/draw/Screen.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/ScrollList.h"

namespace {

constexpr int kAboveAllWindows = 10000;
constexpr int kMostRowsInSight = 6;
constexpr float kMargin = 12;

}  // namespace

void Dropdown::SetValue(int index) {
  const int before = value_;
  SetValueSilently(index);
  if (value_ != before) onChanged.Raise(value_);
}

void Dropdown::SetValueSilently(int index) { value_ = std::max(0, std::min<int>(index, std::ssize(options) - 1)); }

void Dropdown::Click() {
  if (!list_) OpenList();
  Button::Click();
}

void Dropdown::Arrange() {
  if (label) label->text = value_ < std::ssize(options) ? options[value_] : "";
}

void Dropdown::OpenList() {
  const BuildScope building;
  Canvas& canvas = AddCanvas(*this, "Options", kAboveAllWindows);
  list_ = &canvas.object();
  AddButton(canvas, "Outside", {}, Box::Fill()).onClick.Add(this, &Dropdown::CloseList);

  const Vec2 row = Size(), center = ScreenRect().Center() / Screen::Scale();
  const float height = std::min<int>(std::ssize(options), kMostRowsInSight) * row.y + 2 * kMargin;
  const float below = center.y + row.y / 2 + kMargin / 2, above = center.y - row.y / 2 - kMargin / 2 - height;
  const float top = below + height <= canvas.Size().y ? below : std::max(above, 0.f);
  Image& sheet = AddImage(canvas, look.list, {center.x - row.x / 2, top, row.x, height, Anchor::TopLeft});
  ScrollList& rows = AddScrollList(sheet, "Rows", Box::Fill(kMargin));
  for (int i = 0; i < std::ssize(options); ++i) {
    Button& option = AddButton(*rows.content, "Option", i == value_ ? Sprite::White() : Sprite(), {0, 0, row.x - 2 * kMargin, row.y});
    option.color = look.chosen;
    AddText(option, options[i], Box::Fill(), look.text);
    option.onClick.Add(this, [this, i] {
      CloseList();
      SetValue(i);
    });
    if (i == value_) rows.Reveal(option);
  }
}

void Dropdown::CloseList() {
  if (list_) list_->Destroy();
}

Dropdown& AddDropdown(Object& parent, std::string name, Box box, std::vector<std::string> options, const DropdownLook& look) {
  auto& dropdown = AddWidget<Dropdown>(parent, std::move(name), box);
  dropdown.options = std::move(options);
  dropdown.look = look;
  dropdown.sprite = look.button;
  dropdown.label = &AddText(dropdown, "", {kMargin, 0, -kMargin, 0, Anchor::Stretch}, look.text);
  return dropdown;
}
