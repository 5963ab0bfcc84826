/*
 * Runs the collection window: a shelf of cards, a heading on a tab, a clear button and one page
 * beside them. A list is made by PrepareMenuListPanel, then the CreateCard calls, then OpenPanel;
 * preparing comes first because it empties the shelf. cardList holds the cards that can be looked
 * up by id and is emptied together with the shelf. page_ remembers which page to clear, and
 * showAgain_ how to build the list again.
 */
#include "collections/lists/MenuListPanel.h"

#include "app/Theme.h"
#include "app/helpers/Extension.h"
#include "app/panels/UIPanelController.h"
#include "app/widgets/UISkeletonIcon.h"
#include "collections/details/ExhibitPage.h"
#include "collections/lists/CardLooks.h"
#include "collections/unlocks/UIFilterLock.h"
#include "engine/figures/SkeletonGraphic.h"

namespace {

constexpr Box kTab{32, -90, 276, 122};
constexpr float kWidestTab = 480;

// CardLooks uses filterLocker without a check, so each card gets one when it is made.
UICardUnitMenuList& LockableCard(Object& parent) {
  UICardUnitMenuList& card = AddUnitCard(parent);
  card.filterLocker = &AddFilterLock(card.object());
  return card;
}

}  // namespace

MenuListPanel& MenuListPanel::Get() { return *UIPanelController::Instance->menuListPanel; }

Object& MenuListPanel::Shelf() const { return *contentList->content; }

void MenuListPanel::PrepareMenuListPanel(std::string_view head, std::function<void()> showAgain) {
  ClearPanel();
  showAgain_ = std::move(showAgain);
  headText->text = head;
  Widget& tab = *headText->object().Parent()->Get<Widget>();
  // The tab is 90 wider than its text, within 276 and 480: a text of 150 gives 276, one of 250
  // gives 340, and one of 450 gives 480.
  tab.SetSize({std::clamp(headText->PreferredSize().x + 90, kTab.w, kWidestTab), kTab.h});
  clearBTN->Visible(false);
}

void MenuListPanel::SetClickClearPanel(std::function<void()> action, std::string_view label) {
  clearBTN->SetTextBTN(label);
  clearBTN->Visible(true);
  clearBTN->SetBTNAction(std::move(action));
}

// Entering the card in cardList is what lets FindCard, Choose and OverwriteCardList reach it.
// Cards from CreateCustomCard are not entered, so those three pass them over.
UICardUnitMenuList& MenuListPanel::CreateCard(const CardMenuInfo& info) {
  UICardUnitMenuList& card = Instantiate(prefabCard, Shelf());
  card.object().name = info.text + " card";
  card.Init(info);
  cardList.emplace_back(&card);
  return card;
}

// ShowOn sets either the figure or the picture, so both are given the same box.
UICardUnitMenuList& MenuListPanel::CreateCard(const Exhibit& exhibit, bool isUsed, std::function<void()> action) {
  UICardUnitMenuList& card =
      CreateCard({.uniqueID = exhibit.id, .text = exhibit.name, .isUsed = isUsed, .buttonAction = std::move(action)});
  CardLooks::SetColours(card, exhibit.colours);
  exhibit.ShowOn(*card.uiSkeletonIcon, false);
  card.uiSkeletonIcon->skeletonGraphic->Place(Box::Fill(8));
  card.uiSkeletonIcon->sprite->Place(Box::Fill(8));
  return card;
}

UICardUnitMenuList* MenuListPanel::FindCard(std::string_view unique) const {
  for (UICardUnitMenuList* card : cardList) {
    if (card->uniqueID == unique) return card;
  }
  return nullptr;
}

void MenuListPanel::OverwriteCardList(std::string_view unique, bool isUse) {
  if (UICardUnitMenuList* card = FindCard(unique)) card->OverwriteNameCard(isUse);
}

// An id without a card takes the glow from all cards and leaves the list where it is.
void MenuListPanel::Choose(std::string_view unique) {
  for (UICardUnitMenuList* card : cardList) card->myBtn()->edge->SetVisible(card->uniqueID == unique);
  if (const UICardUnitMenuList* card = FindCard(unique)) contentList->Reveal(*card->myBtn()->myBTN);
}

// Showing the current page again does not clear it, so it can be refreshed in place. page_ already
// names the new page while the old one is being cleared.
void MenuListPanel::ShowPage(MenuPage& page) {
  if (MenuPage* before = std::exchange(page_, &page); before && before != &page) before->ClearDetail();
  page.object().SetActive(true);
}

void MenuListPanel::StepBack() {
  if (!page_ || !page_->StepBack()) ClosePanel();
}

void MenuListPanel::OpenPanel() {
  // A list that is only built anew keeps its shade, and its place under the finger.
  if (IsActivePanel()) return;
  contentList->SetPosition(1);
  MainRightPanelBase::OpenPanel();
}

// The function is moved out before it runs, because building the list calls PrepareMenuListPanel,
// which assigns showAgain_ anew; run from the member, it would be replaced in the middle of its
// own call.
void MenuListPanel::ResumeOpenPanel() {
  if (const auto showAgain = std::exchange(showAgain_, {})) showAgain();
}

// Closed is raised last, so its listeners find the cards gone and no page set. showAgain_ is kept,
// which is what allows ResumeOpenPanel to bring the list back after a close.
void MenuListPanel::ClosePanel() {
  MainRightPanelBase::ClosePanel();
  ClearPanel();
  if (MenuPage* page = std::exchange(page_, nullptr)) page->ClearDetail();
  Closed.Raise();
}

void MenuListPanel::ClearPanel() {
  Extension::ClearCards(Shelf());
  cardList.clear();
}

MenuListPanel& AddMenuListPanel(Object& canvas) {
  auto& panel = AddGroup(canvas, "Collection panel").object().Add<MenuListPanel>();
  panel.isResumeAble = true;
  panel.showsPurse = true;
  panel.prefabCard = LockableCard;
  Image& window = Theme::AddWindowFrame(panel, "", {96, 184, 1728, 860}, false);
  window.object().name = "Collection";
  Theme::AddCloseButton(panel, window);

  Theme::AddWell(window, "Shelf", {30, 32, 614, 790});
  panel.contentList = &Theme::AddList(window, "Cards", {34, 32, 610, 790}, Flow::Grid, {18, 16});

  Image& tab = AddImage(window, "collection/tab", kTab);
  // With its pivot in the corner, the tab keeps its left edge when a new heading changes its
  // width.
  tab.SetPivot({0, 0});
  panel.headText = &AddText(tab, "", {24, 24, -24, 68, Anchor::StretchTop}, Theme::kTitle.Sized(40).Colored(Color::Hex(0x5A3D8C)));
  panel.clearBTN = &Theme::AddButton(window, "Clear slot", Tone::Blue, {540, -50, 216, 62});
  panel.exhibitPage = &AddExhibitPage(panel);
  return panel;
}
