#include "skills/effects/UIBuffCollector.h"

#include "app/Theme.h"
#include "app/helpers/IfPresent.h"
#include "app/panels/UIPanelControllerBase.h"
#include "app/texts/ExtensionDescription.h"
#include "battle/camera/CameraControl.h"
#include "definitions/abilities/DataTypeBuff.h"
#include "engine/input/Input.h"

namespace {

constexpr float kSlide = 1000;
constexpr float kSlideSeconds = 1;
constexpr Vec2 kCard{680, 72};

// The list is not on the stack of windows, which take the back key first, later in the frame.
class CloseOnBackKey : public Component {
 public:
  void OnUpdate() override {
    if (Input::KeyReleased(Key::Back) && UIPanelControllerBase::Current && UIPanelControllerBase::Current->IsZeroPanel())
      object().Get<UIBuffCollector>()->ClosePanel();
  }
};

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
  isOpen_ = open;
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
  Theme::AddIcon(face, "icons/star", {40, kCard.y / 2}, 50);
  auto& card = face.Add<UICardBuff>();
  card.id = buff.UID;
  card.nameCard = buff.buff();
  cardBuffs.emplace_back(&card);
  myBTN->SetVisible(true);
}

void UIBuffCollector::RemoveCardBuff(const DataTypeBuff& buff) {
  std::erase_if(cardBuffs, [&buff](const Ref<UICardBuff>& card) {
    const bool matches = card->id == buff.UID && card->nameCard == buff.buff();
    if (matches) card->object().Destroy();
    return matches;
  });
  if (!cardBuffs.empty()) return;
  ClosePanel();
  myBTN->SetVisible(false);
}

UIBuffCollector& AddBuffPanel(Object& hud) {
  const BuildScope building;
  Object& group = AddGroup(hud, "Buff list");
  auto& collector = group.Add<UIBuffCollector>();
  group.Add<CloseOnBackKey>();
  Object& panel = Theme::AddFrame(group, "Buff window", {130 - kSlide, 130, 780, 700, Anchor::TopLeft});
  collector.panel = &panel;
  collector.content = &Theme::AddList(panel, "Buff cards", {34, 44, 712, 604}, Flow::Column, {10, 10}).content->object();
  collector.myBTN = Theme::AddTile(group, "Buffs", "icons/up", Tone::Violet, {20, 130, 84, 84, Anchor::TopLeft}).myBTN;
  return collector;
}
