#include "app/widgets/UINotificationPoint.h"

#include "engine/ui/Image.h"
#include "engine/ui/Text.h"

void UINotificationPoint::SetPoint(int count) {
  point_ = count;
  text->text = std::to_string(count);
  myPanel->SetVisible(count > 0);
  if (count > 0) myPanel->SetSize({std::max(minWidth, text->PreferredSize().x + addSpace), myPanel->Size().y});
}
