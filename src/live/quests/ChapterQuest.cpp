#include "live/quests/ChapterQuest.h"

ChapterQuest::ChapterQuest()
    : QuestBook(QuestCategory::Chapter, &FB_QuestProgress::ChapterQuestProgress, 1000),
      chapterList_(Assets::LoadAll<DataChapterQuest>("_DataScriptable/Quest/Chapter")) {}

const DataChapterQuest* ChapterQuest::SelectedChapter() const {
  const auto index = static_cast<size_t>(CurrentChapter());
  return index < chapterList_.size() ? chapterList_[index] : nullptr;
}

void ChapterQuest::Load() {
  QuestOffer offer;
  if (const DataChapterQuest* chapter = SelectedChapter()) {
    for (size_t i = 0; i < chapter->questList.size(); ++i)
      offer.quests.push_back({chapter->questList[i], chapter->questRewardList.at(i)->rewardList});
    offer.extraReward = chapter->chapterReward->rewardList;
  }
  Select(std::move(offer));
}

std::string ChapterQuest::Description() const {
  const DataChapterQuest* chapter = SelectedChapter();
  return chapter ? chapter->description : fmt::format("Chapter {} coming soon", int64_t{CurrentChapter()} + 1);
}

void ChapterQuest::OnCompleted() {
  Record() = {};
  ++AllProgress().currentChapter;
  Load();
}
