#include "app/widgets/UILoadingPanel.h"

#include "app/Theme.h"

void UILoadingPanel::LoadingActive(bool isActive) {
  sequence_.Stop();
  Widget& curtain = *myPanel->Get<Widget>();
  if (isActive) {
    curtain.alpha = 1;
    myPanel->SetActive(true);
  } else {
    sequence_ = Tween::To(curtain, curtain.alpha, 0, 1).SetEase(Ease::OutCubic).OnComplete([this] { myPanel->SetActive(false); });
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
