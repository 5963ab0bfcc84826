#pragma once

#include <string_view>
#include <vector>

#include "app/panels/MainRightPanelBase.h"
#include "app/widgets/UICardUnitMenuList.h"
#include "collections/lists/Exhibit.h"

class ExhibitPage;
class MenuPage;
class ScrollList;

// The collection window: a list of cards on the left, and beside it room for the page of the chosen one. Whoever has something to list
// prepares it, creates the cards and opens it; no card outlives a close.
class MenuListPanel : public MainRightPanelBase {
 public:
  Template<UICardUnitMenuList> prefabCard;
  Ref<ScrollList> contentList;
  std::vector<Ref<UICardUnitMenuList>> cardList;
  // The page for all that is no fighter.
  Ref<ExhibitPage> exhibitPage;
  Event<> Closed;

  // The main scene's.
  static MenuListPanel& Get();

  // `showAgain` builds and opens the same list anew; without it the window stays closed after the tutorial has swept it away. The clear
  // button is hidden until SetClickClearPanel.
  void PrepareMenuListPanel(std::string_view head, std::function<void()> showAgain = {});
  void SetClickClearPanel(std::function<void()> action, std::string_view label = "Clear slot");

  UICardUnitMenuList& CreateCard(const CardMenuInfo& info);
  // In the exhibit's colours, and showing it whole.
  UICardUnitMenuList& CreateCard(const Exhibit& exhibit, bool isUsed, std::function<void()> action);
  // Any other kind of card, or a heading. The list is 564 wide.
  template <class Card>
  Card& CreateCustomCard(Card& (*cardTemplate)(Object& parent)) {
    return Instantiate(cardTemplate, Shelf());
  }

  UICardUnitMenuList* FindCard(std::string_view unique) const;
  void OverwriteCardList(std::string_view unique, bool isUse);
  // Makes this card the one that glows, and scrolls to it.
  void Choose(std::string_view unique);
  // A page is a child of MyPanel. The one before is cleared.
  void ShowPage(MenuPage& page);

  void OpenPanel() override;
  void ClosePanel() override;
  void StepBack() override;
  void ClearPanel() override;
  void ResumeOpenPanel() override;

 private:
  Object& Shelf() const;

  std::function<void()> showAgain_;
  Ref<MenuPage> page_;
};

// Its window is 1728 x 860, and free to the right of x 640.
MenuListPanel& AddMenuListPanel(Object& canvas);
