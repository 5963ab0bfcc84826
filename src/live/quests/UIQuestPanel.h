#pragma once

#include <array>

#include "app/panels/UIPanelBase.h"
#include "definitions/quests/DataQuest.h"

class ButtonDynamic;
class Image;
class Portrait;
class QuestBook;
class QuestCard;
class Text;
class UIListView;
class UINotificationPoint;
class UITabs;

// The window of the three quest books, and the red dots that count what can be claimed.
class UIQuestPanel : public UIPanelBase {
 public:
  static inline Ref<UIQuestPanel> Instance;

  struct Page {
    Ref<QuestBook> book;
    Ref<UINotificationPoint> badge;
    // The quest giver, and who stands in until the picture has come.
    Ref<Portrait> avatar;
    Ref<Object> defaultAvatar;
  };

  // In the order of QuestCategory.
  std::array<Page, 3> pages;
  Ref<UITabs> tabs;
  Ref<ButtonDynamic> openButton;
  Ref<UINotificationPoint> openBadge;

  Ref<Text> descriptionText, captionText;
  Ref<UIListView> cardCollector;
  Ref<Object> tallyPanel, extraRewardPanel, extraRewardCollector;
  Ref<Image> extraRewardFill, extraRewardCompleteIcon;
  Ref<Text> tallyText, extraRewardText;

  void OpenPanel() override;
  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  QuestBook& ShownBook() const;
  void FetchAvatars();
  void BuildCards();
  void ShowProgress();
  void ShowBadges();
  Routine CollectExtraReward(QuestCategory category, std::vector<ItemPack> lines);

  std::vector<Ref<QuestCard>> questCardList_;
  // A finished chapter stays on the screen for a moment, while its book is already at the next.
  bool showsFinishedChapter_ = false;
};

UIQuestPanel& AddQuestPanel(Object& canvas);
