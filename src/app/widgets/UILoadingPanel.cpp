#include "app/widgets/UILoadingPanel.h"

#include "app/Theme.h"

void UILoadingPanel::LoadingActive(bool isActive) {
  sequence_.Stop();
  if (isActive) {
    myPanel->SetActive(true);
  } else {
    sequence_ = Tween::Sequence(*this).Wait(1).Call([this] { myPanel->SetActive(false); });
  }
}

UILoadingPanel& AddLoadingPanel(Object& canvas) {
  auto& loading = canvas.AddChild<UILoadingPanel>("Loading");
  Image& curtain = AddColor(loading.object(), "Curtain", Theme::kShade.WithAlpha(0.85f));
  curtain.SetVisible(false);
  Theme::AddSpinner(curtain, {960, 490}, 280);
  AddText(curtain, "Loading…", {660, 640, 600, 70}, Theme::kLabel.Sized(48));
  loading.myPanel = &curtain.object();
  return loading;
}
