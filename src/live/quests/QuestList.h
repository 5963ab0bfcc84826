#pragma once

#include <optional>

#include "cloud/Snapshot.h"
#include "definitions/quests/DataQuest.h"
#include "engine/data/DateTime.h"

// The quests of one day or one week, as the cloud tells them to every player. Quests and rewards are paired by position.
struct FB_QuestCollection {
  DateTime QuestStartDate;
  std::vector<std::string> QuestIDPool, RewardIDPool;
  std::optional<std::vector<std::string>> ExtraRewardIDPool;
  std::vector<std::string> SelectedQuestID, SelectedRewardID;
  std::optional<std::string> SelectedExtraRewardID;
  // A reward with crystals in it pays this many, and nothing else.
  int CrystalReward = 0;
  int CrystalExtraReward = 0;

  FIELDS(QuestStartDate, QuestIDPool, RewardIDPool, ExtraRewardIDPool, SelectedQuestID, SelectedRewardID, SelectedExtraRewardID,
         CrystalReward, CrystalExtraReward);
};

// All that the lists of one book are made of, and how long each of them lasts.
struct QuestPool {
  cloud::DocumentRef document;
  TimeSpan period;
  std::vector<DataQuest*> quests;
  std::vector<DataQuestReward*> rewards, extraRewards;

  static QuestPool Daily();
  static QuestPool Weekly();

  bool IsCurrent(DateTime start, DateTime now) const { return start <= now && now < start + period; }
  // Names the pool, and selects nothing yet.
  FB_QuestCollection BlankList() const;
  // Every quest, with the rewards in turn.
  void SelectAll(FB_QuestCollection& list) const;
};

// Fills a blank list for a period that no designer has filled: so many quests, drawn by its date, each with another reward.
FB_QuestCollection PickByDate(FB_QuestCollection list, DateTime start, size_t count);

// A quest as the player has it before them.
struct OfferedQuest {
  const DataQuest* quest;
  std::vector<ItemPack> reward;
};

struct QuestOffer {
  std::vector<OfferedQuest> quests;
  // For claiming all of them; may be empty.
  std::vector<ItemPack> extraReward;
};

// Unknown ids are skipped, and quests that are then left without a reward too.
QuestOffer OfferOf(const FB_QuestCollection& list, const QuestPool& pool);
