#pragma once

#include "engine/core/Component.h"
#include "live/quests/QuestList.h"
#include "player/saving/DocumentLink.h"

// The quests that the player is working on in one tab, with the progress in the player's document. A claim changes the progress and what
// the player owns in one step, so no save can hold the one without the other.
class QuestBook : public Component {
 public:
  static constexpr int QUEST_UNLOCK_LEVEL = 8;

  // What a card shows.
  struct Standing {
    int progress = 0;
    int target = 0;
    bool isClaimed = false;

    bool IsReady() const { return !isClaimed && progress >= target; }
  };

  // Other quests have taken the place of the old ones.
  Event<> Replaced;
  // A count has risen, or a quest has been claimed.
  Event<> Progressed;
  // The last claim has also paid these lines, which nothing has announced yet.
  Event<const std::vector<ItemPack>&> Completed;

  const QuestCategory category;

  // For every document.
  virtual void Load() = 0;
  // What the quest giver says, and what is written below them while there are quests.
  virtual std::string Description() const = 0;
  virtual std::string Caption() const = 0;

  // Empty until the quests of the present document are known.
  const QuestOffer& Offer() const;
  Standing StandingOf(size_t index) const;
  int ReadyCount() const;
  bool CheckAllQuestComplete() const;

  void Report(QuestType type, int amount);
  // The coins to spend follow what the player's waves pay when they first see the quest.
  void FixCoinTarget();
  // Pays and saves, if that quest is ready.
  void Claim(size_t index);

 protected:
  QuestBook(QuestCategory bookCategory, FB_SubQuestProgress FB_QuestProgress::* record, int leastCoins)
      : category(bookCategory), record_(record), leastCoins_(leastCoins) {}

  static FB_QuestProgress& AllProgress() { return SaveDataController::TemporarySave()->QuestProgress.value(); }
  FB_SubQuestProgress& Record() const { return AllProgress().*record_; }
  // Fits the record to these quests.
  void Select(QuestOffer offer);
  // After the extra reward has been granted, and before the save.
  virtual void OnCompleted() {}

 private:
  int GetCoinFromPercent(int percent) const;
  bool PayExtraReward();

  FB_SubQuestProgress FB_QuestProgress::* record_;
  int leastCoins_;
  QuestOffer offer_;
  DocumentLink document_;
};
