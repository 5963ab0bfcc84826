#include "live/quests/QuestBook.h"

#include "engine/math/Numbers.h"
#include "live/Rewards.h"
#include "live/quests/ChancesLeft.h"
#include "player/saving/SaveDataManager.h"
#include "town/items/ExtensionItem.h"

const QuestOffer& QuestBook::Offer() const {
  static const QuestOffer kNothing;
  return document_.Get() ? offer_ : kNothing;
}

void QuestBook::Select(QuestOffer offer) {
  document_.Attach();
  offer_ = std::move(offer);
  if (!offer_.quests.empty()) {
    Record().questProgressList.resize(offer_.quests.size());
    Record().questCompeteList.resize(offer_.quests.size());
  }
  // Whoever has emptied a shop or reached the last level is credited with what is no longer to be had.
  for (size_t i = 0; i < offer_.quests.size(); ++i) {
    const DataQuest& quest = *offer_.quests[i].quest;
    int& progress = Record().questProgressList[i];
    if (const std::optional<int> left = ChancesLeft(quest.questType)) progress = std::max(progress, quest.questAmount - *left);
  }
  Replaced.Raise();
  // A list that has become shorter may be complete without a last claim.
  if (PayExtraReward()) SaveDataManager::Instance->SaveSoon();
}

QuestBook::Standing QuestBook::StandingOf(size_t index) const {
  const DataQuest& quest = *Offer().quests.at(index).quest;
  const int target = quest.questType == QuestType::UseCoin ? GetCoinFromPercent(quest.questAmount) : quest.questAmount;
  return {Record().questProgressList[index], target, Record().questCompeteList[index]};
}

int QuestBook::ReadyCount() const {
  int ready = 0;
  for (size_t i = 0; i < Offer().quests.size(); ++i) ready += StandingOf(i).IsReady();
  return ready;
}

bool QuestBook::CheckAllQuestComplete() const {
  return !Offer().quests.empty() && std::ranges::count(Record().questCompeteList, false) == 0;
}

void QuestBook::Report(QuestType type, int amount) {
  const FB_SaveData* save = document_.Get();
  if (!save || save->Wave < QUEST_UNLOCK_LEVEL || !IsCountedIn(category, type)) return;
  for (size_t i = 0; i < offer_.quests.size(); ++i) {
    if (offer_.quests[i].quest->questType != type) continue;
    int& progress = Record().questProgressList[i];
    progress = Saturate<int>(int64_t{progress} + amount);
    Progressed.Raise();
  }
}

int QuestBook::GetCoinFromPercent(int percent) const {
  return Record().useCoinAmount != 0 ? Record().useCoinAmount : std::max(PercentOfWaveCoins(percent), leastCoins_);
}

void QuestBook::FixCoinTarget() {
  for (const OfferedQuest& offered : Offer().quests)
    if (offered.quest->questType == QuestType::UseCoin) Record().useCoinAmount = GetCoinFromPercent(offered.quest->questAmount);
}

void QuestBook::Claim(size_t index) {
  if (index >= Offer().quests.size() || !StandingOf(index).IsReady()) return;
  Record().questCompeteList[index] = true;
  const std::vector<ItemPack> reward = AsPaidNow(offer_.quests[index].reward);
  ExtensionItem::AddItemsByItemPacks(reward);
  DisplayNotification(reward);
  Progressed.Raise();
  PayExtraReward();
  SaveDataManager::Instance->SaveAtOnce();
}

bool QuestBook::PayExtraReward() {
  if (!CheckAllQuestComplete() || offer_.extraReward.empty() || std::exchange(Record().isExtraRewardPaid, true)) return false;
  const std::vector<ItemPack> reward = AsPaidNow(offer_.extraReward);
  ExtensionItem::AddItemsByItemPacks(reward);
  Completed.Raise(reward);
  OnCompleted();
  return true;
}
