#include "app/sound/SoundControl.h"
#include "app/theme/Pieces.h"
#include "app/widgets/UIListView.h"
#include "app/widgets/UIPageCategoryBTN.h"
#include "app/widgets/UITabs.h"

namespace Theme {
namespace {

// The sound is no click action, so it stays when a button is rebound.
template <class Base>
class Clicking : public Base {
 public:
  void Click() override {
    SoundControl::PlayUI(&UISound::click);
    Base::Click();
  }
};

// Shrinks to its words, so that a row can centre them together with an icon.
class SnugText : public Text {
 public:
  float maxWidth = 0;
  void Fit() { SetSize({std::min(PreferredSize().x + 4, maxWidth), Size().y}); }
};

class IconLine : public Layout {
 public:
  Ref<SnugText> words;
  void Arrange() override {
    words->Fit();
    Layout::Arrange();
  }
};

std::pair<Image*, Text*> AddIconLine(Object& parent, Sprite icon, float iconSize, std::string text, Rect area, TextStyle style,
                                     float gravity = 0.5f) {
  auto& line = AddWidget<IconLine>(parent, "Line", Box::Of(area));
  line.spacing = {4, 0};
  line.gravity = {gravity, 0.5f};
  Image& image = AddIcon(line, icon, {}, iconSize);
  auto& words = AddWidget<SnugText>(line, "Text", {0, 0, area.w, area.h});
  words.text = std::move(text);
  words.style = style;
  words.maxWidth = area.w - iconSize - line.spacing.x;
  line.words = &words;
  return {&image, &words};
}

ButtonDynamic& Wrap(Button& button) {
  auto& wrapper = button.object().Add<ButtonDynamic>();
  wrapper.myBTN = &button;
  wrapper.img = &button;
  return wrapper;
}

ButtonDynamic& AddSlabButton(Object& parent, std::string name, Tone tone, Box box) {
  auto& button = AddWidget<Clicking<Overhanging<Button>>>(parent, std::move(name), box);
  ShowSlab(button, tone);
  button.disabledSprite = SlabSprite(Tone::Grey, box.h);
  return Wrap(button);
}

// The face ends above the lip.
float FaceHeight(Box box) { return box.h * 0.9f; }

TextStyle LabelOn(Tone tone, Box box) {
  const float size = std::clamp(box.h * 0.41f, 27.f, 54.f);
  return tone == Tone::Cream ? kCaption.Sized(size).Colored(kBody.color).Aligned(Align::Center) : kLabel.Sized(size);
}

Toggle& AddBareToggle(Object& parent, std::string name, Box box) {
  auto& toggle = AddWidget<Clicking<Toggle>>(parent, std::move(name), box);
  toggle.offMark = &AddGroup(toggle, "Off").object();
  toggle.onMark = &AddGroup(toggle, "On").object();
  toggle.onMark->SetActive(false);
  return toggle;
}

}  // namespace

ButtonDynamic& AddButton(Object& parent, std::string label, Tone tone, Box box, Sprite icon) {
  ButtonDynamic& button = AddSlabButton(parent, label, tone, box);
  const Rect face{14, 0, box.w - 28, FaceHeight(box)};
  if (icon) {
    std::tie(button.icon, button.text) = AddIconLine(button.object(), icon, box.h * 0.72f, std::move(label), face, LabelOn(tone, box));
  } else {
    button.text = &AddText(button.object(), std::move(label), Box::Of(face), LabelOn(tone, box));
  }
  return button;
}

ButtonDynamic& AddPriceButton(Object& parent, std::string label, Tone tone, Box box, Sprite icon) {
  ButtonDynamic& button = AddSlabButton(parent, label, tone, box);
  Object& face = button.object();
  const TextStyle price = kLabel.Sized(27).Colored(kPaleGold);
  const float height = FaceHeight(box);
  if (box.h < 80) {
    button.text = &AddText(face, std::move(label), {18, 0, box.w / 2 - 18, height}, kLabel.Sized(27).Aligned(Align::Left));
    std::tie(button.icon, button.subText) = AddIconLine(face, icon, 42, "", {box.w / 2, 0, box.w / 2 - 12, height}, price, 1);
  } else {
    button.text = &AddText(face, std::move(label), {14, 4, -14, height * 0.56f}, kLabel.Sized(box.h * 0.375f));
    std::tie(button.icon, button.subText) = AddIconLine(face, icon, 42, "", {14, height * 0.54f, box.w - 28, height * 0.42f}, price);
  }
  return button;
}

ButtonDynamic& AddTile(Object& parent, std::string name, Sprite icon, Tone tone, Box box, bool captioned) {
  ButtonDynamic& tile = AddSlabButton(parent, name, tone, box);
  tile.icon = &AddIcon(tile.object(), icon, {box.w / 2, FaceHeight(box) / 2}, box.h * 0.82f);
  if (captioned) tile.text = &AddText(tile.object(), std::move(name), {-20, box.h - 12, box.w + 40, 36}, kLabel.Sized(24));
  return tile;
}

ButtonDynamic& AddPictureButton(Object& parent, std::string name, Sprite picture, Box box) {
  auto& button = AddWidget<Clicking<Button>>(parent, std::move(name), box);
  button.sprite = picture;
  return Wrap(button);
}

void SetTone(ButtonDynamic& button, Tone tone) { ShowSlab(*button.img, tone); }

Sprite UnitCard(Tone tone) { return fmt::format("ui/unit-card-{}", NameOf(tone)); }

PortraitCard AddPortraitCard(Object& parent, std::string name, Tone tone) {
  auto& card = AddWidget<Clicking<Overhanging<Button>>>(parent, std::move(name), {0, 0, 176, 232});
  card.sprite = UnitCard(tone);
  ButtonDynamic& button = Wrap(card);
  Widget& portrait = AddGroup(card, "Portrait", {10, 10, 156, 146});
  portrait.clips = true;
  AddPiece(card, "Rim", "ui/unit-card-rim", Box::Fill());
  button.edge = &AddPiece(card, "Chosen", "ui/unit-card-chosen", Box::Fill());
  button.edge->SetVisible(false);
  return {button, portrait};
}

Toggle& AddSwitch(Object& parent, std::string name, Box box) {
  Toggle& toggle = AddBareToggle(parent, std::move(name), box);
  AddPiece(*toggle.offMark, "Knob", "ui/switch-off", Box::Fill());
  AddPiece(*toggle.onMark, "Knob", "ui/switch-on", Box::Fill());
  return toggle;
}

Toggle& AddToggleButton(Object& parent, std::string label, Box box) {
  Toggle& toggle = AddBareToggle(parent, label, box);
  const Vec2 lamp{box.w - box.h * 0.44f, FaceHeight(box) / 2};
  AddIcon(AddSlab(*toggle.offMark, "Face", Tone::Violet, Box::Fill()), "ui/tick-off", lamp, box.h / 2);
  AddIcon(AddSlab(*toggle.onMark, "Face", Tone::Green, Box::Fill()), "ui/tick-on", lamp, box.h / 2);
  AddText(toggle, std::move(label), {14, 0, -box.h * 0.72f, FaceHeight(box)}, LabelOn(Tone::Green, box));
  return toggle;
}

UIChoice& AddChoice(Object& parent, std::string name, const std::vector<std::string>& options, Box box) {
  Image& well = AddWell(parent, std::move(name), box);
  auto& choice = well.object().Add<UIChoice>();
  const float width = box.w / static_cast<float>(options.size());
  float x = 0;
  for (const std::string& option : options) {
    Toggle& toggle = AddBareToggle(well, option, {x, 0, width, box.h});
    AddText(*toggle.offMark, option, {6, 0, -6, 0}, kCaption.Sized(27).Colored(Color::Hex(0x8A5E50)).Aligned(Align::Center));
    Image& chosen = AddSlab(*toggle.onMark, "Face", Tone::Blue, {3, -1, width - 6, box.h});
    AddText(chosen, option, {6, 0, -6, FaceHeight(box)}, kLabel.Sized(27));
    choice.AddOption(toggle);
    x += width;
  }
  return choice;
}

Slider& AddSlider(Object& parent, std::string name, Box box) {
  auto& slider = AddWidget<Slider>(parent, std::move(name), box);
  // The handle's middle travels the whole box, so the bar reaches a little beyond it.
  constexpr float kBarHeight = 30, kReach = 20;
  slider.fill = &AddBar(slider, "Bar", BarTone::Gold, {-kReach, (box.h - kBarHeight) / 2, box.w + 2 * kReach, kBarHeight}).fill;
  slider.handle = &AddImage(slider, "ui/handle", Box::Around({0, box.h / 2}, Vec2{box.h, box.h} * 1.38f, Anchor::Left));
  return slider;
}

ScrollList& AddList(Object& parent, std::string name, Box box, Flow flow, Vec2 spacing) {
  ScrollList& list = AddScrollList(parent, std::move(name), box, flow, spacing);
  list.content->padding = {kMargin, kMargin};
  list.thumb = "ui/thumb";
  list.thumbColor = {};
  return list;
}

UIPageCategoryBTN& AddTab(Object& window, std::string label, int index) {
  constexpr float kWidth = 190, kStep = 202;
  ButtonDynamic& button = AddPictureButton(window, label, {}, {48 + kStep * static_cast<float>(index), -62, kWidth, 58, Anchor::TopLeft});
  button.myBTN->dips = false;
  button.text = &AddText(AddPiece(button.object(), "Behind", "ui/tab", Box::Fill()), label, {8, 6, -8, 0}, kLabel.Sized(31));
  button.edge = &AddPiece(button.object(), "Current", "ui/tab-current", {0, -12, kWidth, 100});
  AddText(*button.edge, std::move(label), {8, 10, -8, 60}, kTitle.Sized(31).Colored(Color::Hex(0x5A3D8C)));
  button.edge->SetVisible(false);
  auto& tab = button.object().Add<UIPageCategoryBTN>();
  tab.myBtn = button.myBTN;
  tab.pushIntense = 0;
  return tab;
}

UITabs& AddTabs(Object& window, const std::vector<std::string>& labels) {
  auto& tabs = window.Add<UITabs>();
  for (int index = 0; index < std::ssize(labels); ++index) {
    UIPageCategoryBTN& button = AddTab(window, labels[index], index);
    button.SetAction([&tabs, index] { tabs.Select(index); });
    tabs.buttons.emplace_back(&button);
    tabs.pages.emplace_back(&AddGroup(window, labels[index] + " page").object());
  }
  tabs.Show(0);
  return tabs;
}

UIListView& AddListView(Object& parent, std::string name, Box box, Flow flow, Vec2 spacing) {
  Widget& whole = AddGroup(parent, name + " view", box);
  const Vec2 middle = whole.Size() / 2;
  auto& view = whole.object().Add<UIListView>();
  view.list = &AddList(whole, std::move(name), Box::Fill(), flow, spacing);
  view.spinner = &AddSpinner(whole, middle - Vec2{0, 70}, 150).object();
  view.picture = &AddIcon(whole, "start/acorn", middle - Vec2{0, 60}, 120);
  view.message = &AddText(whole, "", {24, middle.y + 10, -24, 84}, kBody.Sized(30).Aligned(Align::Center, VerticalAlign::Top));
  view.retryButton = &AddButton(whole, "Try again", Tone::Blue, Box::Around(middle + Vec2{0, 136}, {240, 72}));
  view.spinner->SetActive(false);
  view.picture->SetVisible(false);
  view.retryButton->Visible(false);
  return view;
}

TextInput& AddTextInput(Object& parent, std::string name, std::string placeholder, Box box) {
  TextInput& input = ::AddTextInput(AddCard(parent, name + " field", box), name, {}, Box::Fill(), kHeading.Weighted(500));
  input.placeholder = std::move(placeholder);
  return input;
}

void ItemCell::Show(Sprite icon, std::string_view tier, std::string amount) const {
  button.img->sprite = fmt::format("frames/{}", tier);
  button.icon->sprite = icon;
  button.text->text = std::move(amount);
}

ItemCell AddItemCell(Object& parent, std::string name, Box box) {
  ButtonDynamic& button = AddPictureButton(parent, std::move(name), {}, box);
  Object& cell = button.object();
  const float side = box.w, scale = side / 124;
  const Vec2 middle{side / 2, side / 2};
  button.edge = &AddIcon(cell, "frames/chosen", middle, 200 * scale);
  button.edge->SetVisible(false);
  button.img = &AddIcon(cell, "frames/D", middle, 200 * scale);
  button.icon = &AddIcon(cell, {}, middle, side * 0.8f);
  button.text = &AddText(cell, "", {6, side - 44, side - 16, 38}, kLabel.Sized(std::max(24.f, 28 * scale)).Aligned(Align::Right));
  return {button};
}

}  // namespace Theme
