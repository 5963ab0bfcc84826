#include "app/widgets/UICardMenuGrid.h"

#include "app/Theme.h"

void UICardMenuGrid::Init(const CardMenuBuffInfo& info) {
  if (icon) icon->SetVisible(false);
  name_tmp->SetVisible(true);
  uniqueID = info.id;
  SetNameText(info.text);
  OverwriteNameCard(info.isUsed);
  myBtn()->SetBTNAction(info.buttonAction);
}

void UICardMenuGrid::SetIcon(Sprite picture) {
  if (!icon) return;
  icon->sprite = picture;
  icon->SetVisible(true);
  name_tmp->SetVisible(false);
}

UICardMenuGrid& AddGridCard(Object& parent) {
  const auto [button, portrait] = Theme::AddPortraitCard(parent, "Card", Tone::Blue);
  auto& card = button.object().Add<UICardMenuGrid>();
  card.icon = &Theme::AddIcon(portrait, {}, {78, 74}, 122);
  card.name_tmp = &AddText(card.object(), "", {6, 158, -6, 32}, Theme::kLabel.Sized(24));
  card.used_tmp = &AddText(card.object(), "", {4, 2, 40, 40}, Theme::kLabel.Colored(Theme::kPaleGold));
  card.level = &AddText(card.object(), "", {6, 188, -6, 32}, Theme::kLabel.Sized(24).Colored(Theme::kPaleGold));
  return card;
}
