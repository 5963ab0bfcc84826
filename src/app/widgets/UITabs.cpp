#include "app/widgets/UITabs.h"

#include "app/widgets/UIPageCategoryBTN.h"

void UITabs::Select(int index) {
  Show(index);
  Selected.Raise(index);
}

void UITabs::Show(int index) {
  current_ = index;
  for (int tab = 0; tab < std::ssize(pages); ++tab) {
    buttons[tab]->PushCurrentPageSet(tab == index);
    pages[tab]->SetActive(tab == index);
  }
}
