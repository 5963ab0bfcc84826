#include "app/widgets/UINotificationPoint.h"

#include "engine/tween/Tween.h"
#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

void UINotificationPoint::SetPoint(int count) {
  const bool hasRisen = count > point_;
  point_ = count;
  text->text = std::to_string(count);
  myPanel->SetVisible(count > 0);
  if (count > 0) myPanel->SetSize({std::max(minWidth, text->PreferredSize().x + addSpace), myPanel->Size().y});
  if (!hasRisen || !myPanel->IsVisible()) return;
  Tween::StopAll(myPanel->object());
  Tween::PunchScale(*myPanel, {0.4f, 0.4f}, 0.4f, 4).InRealTime();
}
