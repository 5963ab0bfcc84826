#pragma once

#include "cloud/Documents.h"
#include "engine/data/Actions.h"
#include "live/TrustedClock.h"
#include "live/quests/QuestBook.h"

// A book whose quests the cloud chooses for a period. The progress belongs to the list's start.
class PublishedQuestBook : public QuestBook {
 public:
  // For testers, from the next Load on: a list of any date is taken; the whole pool is offered; the progress counts as that date's.
  bool isNotCheckDate = false;
  bool isTestAllQuest = false;
  std::string lastQuestStartString;

  void Load() override;
  std::string Description() const override;
  std::string Caption() const override { return "New in " + ShortTimeText(end_ - clock_.Estimate()); }

  FIELDS(isNotCheckDate, isTestAllQuest, lastQuestStartString);
  ACTIONS(Load);

 protected:
  PublishedQuestBook(QuestCategory bookCategory, FB_SubQuestProgress FB_QuestProgress::* record,
                     FB_SubQuestProgress FB_QuestProgress::* otherRecord, int leastCoins, QuestPool pool,
                     std::vector<std::string> descriptions);

 private:
  Routine Receive(FB_QuestCollection list);
  // Whoever has reached the last level gets another task in place of one that asks for more, if the pool has one left. That is settled when
  // the list comes, so that nobody loses the task with which he has just reached it.
  void ReplaceImpossible(std::vector<std::string>& ids);

  FB_SubQuestProgress FB_QuestProgress::* otherRecord_;
  QuestPool pool_;
  std::vector<std::string> mainDescriptionList_;
  cloud::Listener listener_;
  RoutineHandle receiving_;
  TrustedClock clock_;
  DateTime end_;
};

class DailyQuest : public PublishedQuestBook {
 public:
  DailyQuest();
};

class WeeklyQuest : public PublishedQuestBook {
 public:
  WeeklyQuest();
};
