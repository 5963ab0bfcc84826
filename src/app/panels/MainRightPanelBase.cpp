#include "app/panels/MainRightPanelBase.h"

void MainRightPanelBase::ResetMainBTN() {
  if (closeBTN) closeBTN->Visible(true);
  if (!clearBTN) return;
  clearBTN->ClearBTNAction();
  clearBTN->Visible(true);
}

void UIPageBase::OnStart() {
  for (int page = 0; page < std::ssize(btnPages); ++page) {
    if (!btnPages[page]) continue;
    btnPages[page]->SetBTNAction([this, page] {
      OpenPage(page);
      btnPages[page]->Interactable(false);
      btnPages[page]->SetButtonEffect(true);
    });
  }
}
