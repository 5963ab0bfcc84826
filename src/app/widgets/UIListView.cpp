#include "app/widgets/UIListView.h"

#include "app/helpers/Extension.h"
#include "app/widgets/ButtonDynamic.h"
#include "engine/ui/Widgets.h"

void UIListView::Refill(std::string whenEmpty, const std::function<void(Object&)>& addRows) {
  Clear();
  Object& rows = list->content->object();
  const size_t oldRows = rows.Children().size();
  addRows(rows);
  if (rows.Children().size() > oldRows) return;
  picture->SetVisible(true);
  message->text = std::move(whenEmpty);
}

void UIListView::ShowLoading(std::string text) {
  Clear();
  spinner->SetActive(true);
  message->text = std::move(text);
}

void UIListView::ShowFailed(std::string text, std::function<void()> retry) {
  Clear();
  picture->SetVisible(true);
  message->text = std::move(text);
  retryButton->Visible(retry != nullptr);
  retryButton->SetBTNAction(std::move(retry));
}

void UIListView::ScrollToStart() { list->SetPosition(1); }

void UIListView::Clear() {
  Extension::ClearCards(*list->content);
  spinner->SetActive(false);
  picture->SetVisible(false);
  retryButton->Visible(false);
  message->text.clear();
}
