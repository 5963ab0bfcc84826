#include "live/quests/QuestList.h"

#include <algorithm>

#include "engine/math/Random.h"

namespace {

using std::chrono::days;

template <class T>
std::vector<std::string> IdsOf(const std::vector<T*>& assets, std::string T::* id) {
  std::vector<std::string> ids;
  for (const T* asset : assets) ids.push_back(asset->*id);
  return ids;
}

template <class T>
std::vector<const T*> Matching(const std::vector<std::string>& ids, const std::vector<T*>& pool, std::string T::* id) {
  std::vector<const T*> found;
  for (const std::string& wanted : ids)
    if (const auto match = std::ranges::find(pool, wanted, id); match != pool.end()) found.push_back(*match);
  return found;
}

// Not std::shuffle, whose order differs from one library to the next.
std::vector<std::string> Draw(std::vector<std::string> ids, size_t count, Random& random) {
  const int size = static_cast<int>(ids.size());
  for (int i = 0; i < size; ++i) std::swap(ids[i], ids[random.Range(i, size)]);
  ids.resize(std::min(count, ids.size()));
  return ids;
}

std::vector<ItemPack> LinesOf(const DataQuestReward& reward, int crystals) {
  if (std::ranges::count(reward.rewardList, ItemShortcut::Crystal, &ItemPack::itemShortcut) == 0) return reward.rewardList;
  return {{ItemShortcut::Crystal, "", crystals}};
}

}  // namespace

QuestPool QuestPool::Daily() {
  constexpr char kFolder[] = "_DataScriptable/Quest/Daily";
  return {{"quest", "DailyQuest"}, days(1), Assets::LoadAll<DataQuest>(kFolder), Assets::LoadAll<DataQuestReward>(kFolder), {}};
}

QuestPool QuestPool::Weekly() {
  constexpr char kFolder[] = "_DataScriptable/Quest/Weekly";
  return {{"quest", "WeeklyQuest"},
          days(7),
          Assets::LoadAll<DataQuest>(kFolder),
          Assets::LoadAll<DataQuestReward>(kFolder),
          Assets::LoadAll<DataQuestReward>("_DataScriptable/Quest/Extra")};
}

FB_QuestCollection QuestPool::BlankList() const {
  FB_QuestCollection list;
  list.QuestIDPool = IdsOf(quests, &DataQuest::questId);
  list.RewardIDPool = IdsOf(rewards, &DataQuestReward::rewardId);
  if (!extraRewards.empty()) list.ExtraRewardIDPool = IdsOf(extraRewards, &DataQuestReward::rewardId);
  return list;
}

void QuestPool::SelectAll(FB_QuestCollection& list) const {
  list.SelectedQuestID = IdsOf(quests, &DataQuest::questId);
  list.SelectedRewardID.clear();
  for (size_t i = 0; i < quests.size(); ++i) list.SelectedRewardID.push_back(rewards.at(i % rewards.size())->rewardId);
}

FB_QuestCollection PickByDate(FB_QuestCollection list, DateTime start, size_t count) {
  Random random(start.Ticks());
  list.QuestStartDate = start;
  list.SelectedQuestID = Draw(list.QuestIDPool, count, random);
  list.SelectedRewardID = Draw(list.RewardIDPool, count, random);
  if (list.ExtraRewardIDPool) list.SelectedExtraRewardID = Draw(*list.ExtraRewardIDPool, 1, random).at(0);
  return list;
}

QuestOffer OfferOf(const FB_QuestCollection& list, const QuestPool& pool) {
  const auto quests = Matching(list.SelectedQuestID, pool.quests, &DataQuest::questId);
  const auto rewards = Matching(list.SelectedRewardID, pool.rewards, &DataQuestReward::rewardId);
  const auto extra = Matching({list.SelectedExtraRewardID.value_or("")}, pool.extraRewards, &DataQuestReward::rewardId);
  QuestOffer offer;
  for (size_t i = 0; i < std::min(quests.size(), rewards.size()); ++i)
    offer.quests.push_back({quests[i], LinesOf(*rewards[i], list.CrystalReward)});
  if (!extra.empty()) offer.extraReward = LinesOf(*extra.front(), list.CrystalExtraReward);
  return offer;
}
