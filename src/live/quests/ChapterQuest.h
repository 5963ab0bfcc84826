#pragma once

#include "live/quests/QuestBook.h"

// The chapters that come with the game, one after the other.
class ChapterQuest : public QuestBook {
 public:
  ChapterQuest();

  void Load() override;
  std::string Description() const override;
  std::string Caption() const override { return SelectedChapter()->header; }

  // From 0.
  static int CurrentChapter() { return AllProgress().currentChapter; }

 private:
  // None when all are done.
  const DataChapterQuest* SelectedChapter() const;
  void OnCompleted() override;

  std::vector<DataChapterQuest*> chapterList_;
};
