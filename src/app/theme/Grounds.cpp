#include "app/theme/Pieces.h"
#include "app/widgets/UINotificationPoint.h"
#include "engine/input/Input.h"
#include "engine/tween/Tween.h"

namespace Theme {
namespace {

// The heights at which the pieces are drawn.
constexpr float kLowSlab = 60, kHighSlab = 96, kPlate = 50, kBar = 44, kRibbon = 68;
constexpr float kHighFrom = 80;
constexpr float kFrameMargin = 24, kRibbonMargin = 52;

// Runs a little animation whenever its object is shown.
class Entrance : public Component {
 public:
  explicit Entrance(std::function<Tween()> play) : play_(std::move(play)) {}
  void OnEnable() override { tween_ = play_().InRealTime(); }
  void OnDisable() override { tween_.Stop(); }

 private:
  std::function<Tween()> play_;
  Tween tween_;
};

}  // namespace

std::string_view NameOf(Tone tone) {
  constexpr std::array kNames{"green", "gold", "blue", "violet", "coral", "cream", "grey", "teal"};
  return kNames[static_cast<int>(tone)];
}

Image& AddPiece(Object& parent, std::string name, Sprite sprite, Box box, float scale, float margin) {
  auto& piece = AddWidget<Overhanging<Image>>(parent, std::move(name), box);
  piece.sprite = sprite;
  piece.borderScale = scale;
  piece.margin = margin;
  return piece;
}

Sprite SlabSprite(Tone tone, float height) { return fmt::format("ui/slab-{}{}", NameOf(tone), height < kHighFrom ? "-low" : ""); }

void ShowSlab(Image& image, Tone tone) {
  const float height = image.Size().y;
  image.sprite = SlabSprite(tone, height);
  image.borderScale = std::min(height / (height < kHighFrom ? kLowSlab : kHighSlab), 1.4f);
}

Image& AddFrame(Object& parent, std::string name, Box box) { return AddPiece(parent, std::move(name), "ui/frame", box, 1, kFrameMargin); }
Image& AddCard(Object& parent, std::string name, Box box) { return AddPiece(parent, std::move(name), "ui/card", box); }
Image& AddWell(Object& parent, std::string name, Box box) { return AddPiece(parent, std::move(name), "ui/well", box); }

Image& AddSlab(Object& parent, std::string name, Tone tone, Box box) {
  Image& slab = AddPiece(parent, std::move(name), {}, box);
  ShowSlab(slab, tone);
  return slab;
}

Image& AddPlate(Object& parent, std::string name, Box box) {
  return AddPiece(parent, std::move(name), "ui/plate", box, std::min(box.h / kPlate, 1.3f));
}

Object& AddShade(Object& parent) {
  Image& shade = AddColor(parent, "Shade", kShade);
  FadeInWhenShown(shade);
  return shade;
}

Image& AddIcon(Object& parent, Sprite icon, Vec2 center, float size) {
  Image& image = AddImage(parent, icon, Box::Around(center, {size, size}));
  image.blocksPointer = false;
  return image;
}

Text& AddPill(Object& parent, std::string name, Sprite icon, Box box) {
  Image& plate = AddPlate(parent, std::move(name), box);
  AddIcon(plate, icon, {box.h * 0.24f, box.h / 2}, box.h * 1.6f);
  return AddText(plate, "", {box.h * 0.9f, 0, -box.h * 0.3f, 0}, kLabel.Sized(box.h * 0.58f));
}

Text& AddFact(Object& parent, std::string caption, Sprite icon, Box box) {
  Image& card = AddCard(parent, caption, box);
  AddIcon(card, icon, {box.h / 2 - 2, box.h / 2}, box.h - 14);
  AddText(card, std::move(caption), {box.h - 2, 6, -8, box.h * 0.42f}, kCaption);
  return AddText(card, "", {box.h - 2, box.h * 0.42f, -8, -4}, kHeading.Sized(32));
}

UINotificationPoint& AddBadge(Object& parent, Vec2 center) {
  auto& badge = parent.AddChild<UINotificationPoint>("Badge");
  badge.myPanel = &AddPiece(badge.object(), "Dot", "ui/dot", Box::Around(center, {34, 34}));
  badge.myPanel->blocksPointer = false;
  badge.minWidth = 34;
  badge.text = &AddText(*badge.myPanel, "", Box::Fill(), TextStyle{.size = 24, .shrink = false});
  badge.myPanel->SetVisible(false);
  return badge;
}

Widget& AddSpinner(Object& parent, Vec2 center, float size) {
  Widget& spinner = AddGroup(parent, "Spinner", Box::Around(center, {size, size}));
  Object& ring = AddImage(spinner, "ui/leaf-ring");
  AddIcon(spinner, "start/acorn", {size / 2, size / 2}, size * 0.48f);
  ring.Add<Entrance>([&ring] {
    const auto leafByLeaf = [&ring](float leaves) { ring.localRotation = 45 * std::floor(leaves); };
    return Tween::Value(ring, 0, 8, 0.9f, leafByLeaf).SetEase(Ease::Linear).Repeat(Tween::kForever);
  });
  return spinner;
}

Sprite RibbonCloth(Tone tone) { return fmt::format("ui/ribbon-{}", NameOf(tone)); }

Ribbon AddRibbon(Object& parent, std::string text, Tone tone, Box box) {
  Image& cloth = AddPiece(parent, "Ribbon", RibbonCloth(tone), box, box.h / kRibbon, kRibbonMargin);
  cloth.blocksPointer = false;
  return {cloth, AddText(cloth, std::move(text), {20, 2, -20, 0, Anchor::Stretch}, kLabel.Sized(std::max(box.h * 0.56f, 28.f)))};
}

Bar AddBar(Object& parent, std::string name, BarTone tone, Box box) {
  constexpr std::array kFills{"ui/fill-health", "ui/fill-mana", "ui/fill-gold", "ui/fill-green"};
  const float scale = box.h / kBar;
  Image& track = AddPiece(parent, std::move(name), "ui/track", box, scale);
  Image& fill = AddImage(track, kFills[static_cast<int>(tone)], Box::Fill(4 * scale));
  fill.borderScale = scale;
  return {track, fill, AddText(track, "", {0, -8, 0, box.h + 16, Anchor::Stretch}, kLabel.Sized(std::max(24.f, box.h * 0.68f)))};
}

void PopWhenShown(Object& object) {
  object.Add<Entrance>([&object] {
    object.localScale = {0.85f, 0.85f};
    return Tween::Scale(object, {1, 1}, 0.25f).SetEase(Ease::OutBack);
  });
}

void FadeInWhenShown(Widget& widget) {
  widget.object().Add<Entrance>([&widget] {
    // Not quite clear, which would let the pointer through.
    widget.alpha = 0.01f;
    return Tween::To(widget, widget.alpha, 1, kFadeSeconds);
  });
}

void IgnoreEarlyTaps(Widget& widget, bool evenByTap) {
  // Right after a tap, the hand has its whole way to the next one still before it.
  const float seconds = evenByTap ? 0.5f : 0.35f;
  widget.object().Add<Entrance>([&widget, evenByTap, seconds] {
    // Who has asked for it may be quick to go on, and the second half of his double tap does nothing anyway.
    widget.interactive = !evenByTap && Input::IsPlayersDoing();
    return Tween::Sequence(widget).Wait(seconds).Call([&widget] { widget.interactive = true; });
  });
}

Image& AddWindowFrame(UIPanelBase& panel, const std::string& title, Box box, bool closable) {
  Image& frame = AddFrame(panel.object(), title + " window", box);
  frame.SetVisible(false);
  panel.myPanel = &frame.object();
  PopWhenShown(frame);
  IgnoreEarlyTaps(frame);
  if (!title.empty()) {
    // Its tails keep clear of the close button.
    const float width = std::min(std::max(120.f + 24 * static_cast<float>(title.size()), 380.f), box.w - 280);
    AddRibbon(frame, title, Tone::Coral, {(box.w - width) / 2, -34, width, 68, Anchor::Top});
  }
  if (closable) AddCloseButton(panel, frame);
  return frame;
}

ButtonDynamic& AddCloseButton(UIPanelBase& panel, Image& frame) {
  ButtonDynamic& close =
      AddTile(frame, "Close", "icons/close", Tone::Coral, Box::Around({frame.Size().x - 20, 12}, {88, 88}, Anchor::TopRight));
  close.SetBTNAction([&panel] { panel.ClosePanel(); });
  return close;
}

}  // namespace Theme
