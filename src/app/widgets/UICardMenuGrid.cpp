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

void UICardMenuGrid::SetNewLevel(int newLevel) { level->text = std::to_string(newLevel); }

UICardMenuGrid& AddGridCard(Object& parent) {
  const ButtonDynamic& button = Theme::AddTile(parent, "Card", {}, Tone::Cream, {0, 0, 140, 140});
  auto& card = button.object().Add<UICardMenuGrid>();
  card.icon = button.icon;
  card.name_tmp = &AddText(card.object(), "", Box::Fill(12), Theme::kCaption.Aligned(Align::Center).Wrapped());
  card.used_tmp = &AddText(card.object(), "", {4, 2, 40, 40}, Theme::kLabel.Colored(Theme::kPaleGold));
  card.level = &AddText(card.object(), "", {0, 92, -12, 40}, Theme::kLabel.Aligned(Align::Right));
  return card;
}
