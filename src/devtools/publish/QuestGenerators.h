#pragma once

#include "engine/core/Component.h"
#include "engine/data/Actions.h"
#include "live/quests/QuestList.h"

// Publishes the quests that a designer has chosen for one period, in place of the server's choice. They are named by their ids.
class QuestGenerator : public Component {
 public:
  std::string startDateTime = DateTime::UtcNow().Date().ToIsoText();
  // Paired by position.
  std::vector<std::string> selectedQuests, selectedRewards;
  int crystalReward = 0;

  FIELDS(startDateTime, selectedQuests, selectedRewards, crystalReward);

 protected:
  void Publish(const QuestPool& pool, FB_QuestCollection list, std::string doneLine) const;
};

class DailyQuestGenerator : public QuestGenerator {
 public:
  DailyQuestGenerator();

  void GenerateDailyQuest() const;

  ACTIONS(GenerateDailyQuest);
};

class WeeklyQuestGenerator : public QuestGenerator {
 public:
  std::string selectedQuestExtraReward = "wx_chest";
  int crystalExtraReward = 40;

  WeeklyQuestGenerator();

  void GenerateWeeklyQuest() const;

  FIELDS_AFTER(QuestGenerator, selectedQuestExtraReward, crystalExtraReward);
  ACTIONS(GenerateWeeklyQuest);
};
