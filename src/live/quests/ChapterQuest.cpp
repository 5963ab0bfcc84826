#include "live/quests/ChapterQuest.h"

#include <algorithm>
#include <optional>

#include "definitions/buildings/SpawnGemData.h"
#include "definitions/buildings/TreasureItemData.h"
#include "definitions/stores/ReadDataAllHero.h"
#include "definitions/stores/ReadDataAllTower.h"
#include "definitions/units/DataUnitQuery.h"
#include "player/units/PlayerContainer.h"

namespace {

int FamiliesLeft(const auto& allForms, UnitType kind) {
  int left = 0;
  for (const DataUnitTier* form : DataUnitQuery::GetUnitWithTier(allForms, UnitTier::I))
    left += !PlayerContainer::Instance->FindSimilarPlayerContainer(form->unitID, kind);
  return left;
}

// How often the player can still do it; none for what never runs out. The shops cannot be asked: they may not have been built yet.
std::optional<int> ChancesLeft(QuestType type) {
  PlayerContainer& owned = *PlayerContainer::Instance;
  int left = 0;
  switch (type) {
    case QuestType::BuyHero:
      return FamiliesLeft(ReadDataAllHeroStore::Instance().ArrayData(), UnitType::Hero);
    case QuestType::BuyTower:
      return FamiliesLeft(ReadDataAllTowerStore::Instance().ArrayData(), UnitType::Tower);
    case QuestType::BuySummonGem:
      for (const SpawnGemData* gem : Assets::LoadAll<SpawnGemData>(SpawnGemData::kFolder))
        left += !owned.LoadBuildingItemEquipContainer(gem->id, BuildingItemType::Gem);
      return left;
    case QuestType::BuyTreasure:
    case QuestType::UpgradeTreasure:
      for (const TreasureItemData* treasure : LoadUsable<TreasureItemData>(TreasureItemData::kFolder)) {
        const BuildingItemEquipContainer* record = owned.LoadBuildingItemEquipContainer(treasure->idBuffs, BuildingItemType::Treasure);
        left += type == QuestType::BuyTreasure ? !record : std::max(treasure->levelCap - (record ? record->level : 0), 0);
      }
      return left;
    default:
      return std::nullopt;
  }
}

}  // namespace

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

  // Whoever has emptied a shop before its chapter began is credited with what is no longer to be had.
  for (size_t i = 0; i < Offer().quests.size(); ++i) {
    const QuestType type = Offer().quests[i].quest->questType;
    const std::optional<int> left = ChancesLeft(type);
    if (!left) continue;
    const Standing standing = StandingOf(i);
    if (const int lacking = standing.target - standing.progress - *left; lacking > 0) Report(type, lacking);
  }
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
