#include "app/widgets/UIOptionCard.h"

#include "app/Theme.h"

UIOptionCard& AddOptionCard(Object& parent, std::string label, Box box) {
  Image& card = Theme::AddCard(parent, label, box);
  auto& option = card.object().Add<UIOptionCard>();
  option.text = &AddText(card, std::move(label), {22, 0, -150, 0}, Theme::kHeading.Sized(27));
  option.toggle = &Theme::AddSwitch(card, "Switch", {box.w - 134, (box.h - 60) / 2, 116, 60});
  return option;
}
