#pragma once

#include "live/quests/QuestBook.h"

class ButtonDynamic;
class Image;
class Text;

// One row of the quest window. Its owner tells it how the quest stands.
class QuestCard : public Component {
 public:
  Ref<Image> ground, fill, competeIcon;
  Ref<Text> desText, progressText;
  // The second adds progress, for testers.
  Ref<ButtonDynamic> collectButton, testButton;
  const DataQuest* dataQuest = nullptr;

  void UpdateProgress(const QuestBook::Standing& standing);
};

QuestCard& AddQuestCard(Object& list, QuestBook& book, size_t index);
