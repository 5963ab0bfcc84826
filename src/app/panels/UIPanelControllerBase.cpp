#include "app/panels/UIPanelControllerBase.h"

#include "app/helpers/Extension.h"
#include "app/helpers/JDebug.h"
#include "app/panels/UIBlackPlateController.h"
#include "app/scenes/CanvasOrder.h"
#include "app/sound/SoundControl.h"
#include "engine/ui/Widget.h"
#include "player/saving/PlayerActivityCount.h"

void UIPanelControllerBase::AddPanelOpen(UIPanelBase* panel) {
  if (!IsZeroPanel() && openingPanels_.back() == panel) return;
  if (std::ranges::find(openingPanels_, panel, &Ref<UIPanelBase>::Get) == openingPanels_.end()) openingPanels_.emplace_back(panel);
  SoundControl::PlayUI(&UISound::openPanel);
  LiftPurse();
}

void UIPanelControllerBase::LiftPurse() {
  if (!infoCoinPanel) return;
  const bool isWanted = std::ranges::any_of(openingPanels_, [](const UIPanelBase* panel) { return panel && panel->showsPurse; });
  infoCoinPanel->sortingOrder = isWanted ? std::optional(CanvasOrder::kPanels + 1) : std::nullopt;
}

void UIPanelControllerBase::RemovePanel(UIPanelBase* panel) {
  if (std::erase(openingPanels_, panel) > 0) {
    JDebug::SetMessage(fmt::format("RemovePanel - {}", OpeningPanelsCount()));
    SoundControl::PlayUI(&UISound::closePanel);
    LiftPurse();
  }
  if (IsZeroPanel() && PlayerActivityCount::Instance) PlayerActivityCount::Instance->OnZeroPanelOpen();
}

void UIPanelControllerBase::ClosePanel() {
  if (IsZeroPanel()) return;
  UIPanelBase* top = openingPanels_.back();
  if (!top) JDebug::SetMessage(" ClosePanel ?? panel == null");
  if (top && top->IsActivePanel()) {
    top->StepBack();
  } else {
    openingPanels_.pop_back();
  }
  PanelCheck();
}

void UIPanelControllerBase::PanelCheck() { std::erase(openingPanels_, nullptr); }

void UIPanelControllerBase::CloseAllPanel(bool isResumePanel) {
  const std::vector<Ref<UIPanelBase>> panels = openingPanels_;
  if (isResumePanel) resumePanels_ = panels;
  for (UIPanelBase* panel : panels)
    if (panel) panel->CloseIfOpen();
  if (!UIBlackPlateController::Instance) return;
  // A panel that refuses to close must not lose the plate that shields the game behind it.
  if (std::ranges::none_of(openingPanels_, [](const UIPanelBase* panel) { return panel && panel->IsActivePanel(); }))
    UIBlackPlateController::Instance->ResetBlackPlate();
}

void UIPanelControllerBase::ResumePanels() {
  if (resumePanels_.empty() || !Extension::IsCurrentGameStateEqual(StateGame::PreparePhase)) return;
  JDebug::SetMessageColor(fmt::format("ResumePanels {}", resumePanels_.size()), JDebug::kMagenta);
  for (UIPanelBase* panel : std::vector(resumePanels_))
    if (panel && !panel->IsActivePanel() && panel->IsResumePanelAble()) panel->ResumeOpenPanel();
}

void UIPanelControllerBase::AddReactiveUIPanelCompleted(std::function<void()> action) {
  onReactiveUIPanelCompleted_.Add(std::move(action));
}

void UIPanelControllerBase::OnReactiveUIPanelCompleted() { std::exchange(onReactiveUIPanelCompleted_, {}).Raise(); }
