#include "skills/effects/UIBuffCollector.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/camera/CameraControl.h"
#include "definitions/abilities/DataTypeBuff.h"

namespace {

constexpr float kSlide = 1000;
constexpr float kSlideSeconds = 1;
constexpr Vec2 kCard{680, 72};

constexpr float kCardGap = 10;
// With one card; each further one adds its height, until the list scrolls.
constexpr Vec2 kWindow{780, 196};
constexpr size_t kMostCardsShown = 8;

Sprite SignOf(const DataTypeBuff& buff) {
  const Sprite sign = "items/stat-" + buff.ValueOperate.statName();
  return sign.Exists() ? sign : Sprite("icons/star");
}

}  // namespace

void UIBuffCollector::OnStart() {
  closedX_ = panel->localPosition.x;
  panel->SetActive(isActive);
  myBTN->SetVisible(!cardBuffs.empty());
  myBTN->onClick.Add(this, [this] { Slide(!isOpen_); });
}

// Towards a fixed place, so that a tap in the middle of a slide cannot leave the panel half way.
void UIBuffCollector::Slide(bool open) {
  if (!isActive || open == isOpen_) return;
  isOpen_ = myBTN->takesBack = open;
  slide_.Stop();
  slide_ = Tween::LocalMoveX(*panel, closedX_ + (open ? kSlide : 0), kSlideSeconds).InRealTime();
  IfPresent(&CameraControl::SetCanMove, !open);
}

void UIBuffCollector::AddCardBuff(const DataTypeBuff& buff) {
  if (!isActive) return;
  const BuildScope building;
  Object& face = Theme::AddCard(*content, buff.buff(), {0, 0, kCard.x, kCard.y});
  AddText(face, ExtensionDescription::GetNormalBuffDescription(buff), {76, 4, kCard.x - 86, kCard.y - 8},
          Theme::kCaption.Colored(Theme::kTitle.color).Rich());
  Theme::AddIcon(face, SignOf(buff), {40, kCard.y / 2}, 50);
  auto& card = face.Add<UICardBuff>();
  card.id = buff.UID;
  card.nameCard = buff.buff();
  cardBuffs.emplace_back(&card);
  myBTN->SetVisible(true);
  FitWindow();
}

void UIBuffCollector::FitWindow() {
  const auto further = static_cast<float>(std::clamp<size_t>(cardBuffs.size(), 1, kMostCardsShown) - 1);
  panel->Get<Widget>()->SetSize(kWindow + Vec2{0, further * (kCard.y + kCardGap)});
}

void UIBuffCollector::RemoveCardBuff(const DataTypeBuff& buff) {
  std::erase_if(cardBuffs, [&buff](const Ref<UICardBuff>& card) {
    const bool matches = card->id == buff.UID && card->nameCard == buff.buff();
    if (matches) card->object().Destroy();
    return matches;
  });
  FitWindow();
  if (!cardBuffs.empty()) return;
  ClosePanel();
  myBTN->SetVisible(false);
}

UIBuffCollector& AddBuffPanel(Object& hud) {
  const BuildScope building;
  Object& group = AddGroup(hud, "Buff list");
  auto& collector = group.Add<UIBuffCollector>();
  Image& panel = Theme::AddFrame(group, "Buff window", {130 - kSlide, 150, kWindow.x, kWindow.y, Anchor::TopLeft});
  panel.SetPivot({0, 0});
  Theme::AddRibbon(panel, "Buffs at work", Tone::Teal, {90, -28, 330, 58, Anchor::Top});
  collector.panel = &panel.object();
  collector.content =
      &Theme::AddList(panel, "Buff cards", {34, 50, 712, -40, Anchor::Stretch}, Flow::Column, {kCardGap, kCardGap}).content->object();
  collector.myBTN = Theme::AddTile(group, "Buffs", "icons/up", Tone::Violet, {20, 130, 84, 84, Anchor::TopLeft}).myBTN;
  return collector;
}
