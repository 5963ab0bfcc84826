#pragma once

#include <string_view>

#include "player/saving/IFetchData.h"

class DataUnitTier;
class MenuListPanel;
class TierUnitCollector;
class UICardUnitMenuList;

// Fills the collection window with what may stand on a row of the castle: a card for each family, in its current form.
class MenuUnitPopupPanel : public FetchDataBase {
 public:
  static inline Ref<MenuUnitPopupPanel> Instance;

  Ref<MenuListPanel> listPanel;

  void OnCreate() override;
  // What the window showed belonged to the document before.
  void OnClodDataLoaded() override { ClosePopup(); }

  // Builds the list and opens the window.
  void CreateUnitButtons(TierUnitCollector& row);
  // The cards stay where they are, though their order goes by level: the player is still tapping.
  void UpdateListCardForLevelChange(const DataUnitTier& unit);
  void OverwriteCardList(std::string_view unique, bool isUse);
  void ClosePopup();

  // Whose page to open for an empty place: the best unit that waits in reserve, else the cheapest on sale, else the first of the list.
  static const DataUnitTier* Suggest(const TierUnitCollector& row);

 private:
  void CreateCard(TierUnitCollector& row, const DataUnitTier& unit);
  static void SetLevelUnitOnCard(UICardUnitMenuList& card, const DataUnitTier& unit);
};
