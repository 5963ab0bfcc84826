#pragma once

#include <string>
#include <vector>

#include "app/panels/UIPanelBase.h"
#include "definitions/types/Cost.h"
#include "engine/draw/Sprite.h"
#include "engine/figures/Figure.h"

class ButtonDynamic;
class DataBuildingPermanentBuff;
class Image;
class IUnitLock;
class ScrollList;
class SkeletonGraphic;
class Text;
class UICardMenuGrid;
class UIOfferButton;

// Something that is raised level by level, as it stands now.
struct BuffOffer {
  std::string id, name, detail;
  Sprite icon;
  // Says what each level adds.
  const DataBuildingPermanentBuff* steps = nullptr;
  int level = 0;
  // 0 for none.
  int cap = 0;
  // Of the next level.
  Cost price;
  const IUnitLock* lock = nullptr;

  bool IsMax() const { return cap > 0 && level >= cap; }
  bool IsLocked() const;
};

// Whoever sells them. The window asks anew after every purchase.
struct BuffShop {
  std::string title, words;
  Figure figure;
  std::function<std::vector<BuffOffer>()> offers;
  // Pays, or tells the player why not. Without it the buffs are only shown.
  std::function<bool(const std::string& id)> levelUp;
  // Without it there is no "Remove" button.
  std::function<void()> remove;
  // Shown in place of the player's own balance, where somebody else pays.
  std::function<std::string()> balance;
};

// The window in which buffs are raised: a card for each, and beside them what the chosen one gives now and at its next level.
class MenuBuffGridPanel : public UIPanelBase {
 public:
  Ref<Text> headText, wordsText, currencyLeftText;
  Ref<Image> currencyIcon;
  Ref<SkeletonGraphic> house;
  Ref<Image> shelf;
  Ref<ScrollList> contentList;
  std::vector<Ref<UICardMenuGrid>> cardList;
  Ref<ButtonDynamic> clearBTN;

  Ref<Image> icon, levelFill;
  Ref<Text> nameText, detailText, levelText, nowText, nextText;
  Ref<UIOfferButton> levelUpButton;

  void OnStart() override;

  void Show(BuffShop shop);
  // For a change that did not come from this window.
  void Refresh();

 private:
  void CreateCard(const BuffOffer& offer);
  void ShowDetail(const BuffOffer& offer);
  void LevelUp();

  BuffShop shop_;
  std::string selectedID_;
};

MenuBuffGridPanel& AddMenuBuffGridPanel(Object& canvas);
