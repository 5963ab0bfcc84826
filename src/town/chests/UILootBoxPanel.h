#pragma once

#include "app/Theme.h"
#include "definitions/items/DataTypeItem.h"

class ChestStage;
class ItemButton;
class ItemPage;

// Opens chests: one with a page of what it held, or many into a list. Each chest is traded for its loot at the moment that shows, so
// leaving half way keeps what was opened and the chests that were not.
class UILootBoxPanel : public UIPanelBase {
 public:
  Ref<ChestStage> stage;
  Ref<Widget> openingView, descriptionView, resultsView;
  Ref<Text> titleText, hintText, progressText, lastName, lastDetail;
  Ref<ScrollList> results;
  Ref<ItemPage> page;
  Ref<ButtonDynamic> closeButton, skipButton;

  using UIPanelBase::OpenPanel;
  void OpenPanel(const DataTypeItem& box, int amount);
  void ClosePanel() override;

  // A tap on the chest.
  void CallOpenLootBox();
  void SetSpeedUp();

 private:
  void Reset();
  Routine Open();
  Routine OpenOne();
  Routine OpenMany();
  // None when it can't be done; the player has been told why.
  std::optional<ItemContainer> Loot();
  ItemButton& AddResult(Object& parent, Box box, const ItemContainer& loot);
  void Describe(const ItemContainer& loot);
  void Settle();

  DataTypeItem currentLootBox_;
  int amountLootBox_ = 0;
  bool isOpening_ = false;
  bool isSpeedUp_ = false;
  // Chests have been opened that the bag's screens and the cloud don't know of.
  bool isUnsettled_ = false;
  RoutineHandle opening_;
  Ref<Object> risingResult_;
};

UILootBoxPanel& AddLootBoxPanel(Object& canvas);
