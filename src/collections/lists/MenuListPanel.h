#pragma once

#include <string_view>
#include <vector>

#include "app/panels/MainRightPanelBase.h"
#include "app/widgets/UICardUnitMenuList.h"

class ScrollList;
class Widget;

// The collection window: a list of cards on the left, and beside it room for the page of the chosen one. Whoever has something to list
// prepares it, creates the cards and opens it; no card outlives a close.
class MenuListPanel : public MainRightPanelBase {
 public:
  Template<UICardUnitMenuList> prefabCard;
  Ref<ScrollList> contentList;
  std::vector<Ref<UICardUnitMenuList>> cardList;
  // The coins and crystals of the top bar, which stay bright while there is something to spend them on.
  Ref<Widget> infoCoinPanel;
  Event<> Closed;

  // `showAgain` builds and opens the same list anew; without it the window stays closed after the tutorial has swept it away.
  void PrepareMenuListPanel(std::string_view head, std::function<void()> showAgain = {});
  UICardUnitMenuList& CreateCard(const CardMenuInfo& info);
  UICardUnitMenuList* FindCard(std::string_view unique) const;
  void OverwriteCardList(std::string_view unique, bool isUse);
  // Makes this card the one that glows, and scrolls to it.
  void Choose(std::string_view unique);

  void OpenPanel() override;
  void ClosePanel() override;
  void ClearPanel() override;
  void ResumeOpenPanel() override;

 private:
  std::function<void()> showAgain_;
};

// Its window is 1728 x 860, and free to the right of x 640.
MenuListPanel& AddMenuListPanel(Object& canvas);
