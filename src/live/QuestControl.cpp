#include "live/QuestControl.h"

#include "app/helpers/JDebug.h"
#include "collections/rows/TierUnitCollector.h"
#include "collections/rows/UIUnitSlot.h"
#include "definitions/units/DataUnitTier.h"
#include "engine/core/Scenes.h"
#include "live/quests/QuestBook.h"
#include "player/saving/LoadOrder.h"

namespace {

constexpr std::pair<Elements, QuestType> kElementWins[]{{Elements::Fire, QuestType::WinWithFire},
                                                        {Elements::Water, QuestType::WinWithWater},
                                                        {Elements::Poison, QuestType::WinWithPoison},
                                                        {Elements::Thunder, QuestType::WinWithThunder}};

// How many units make it a win with their element.
constexpr int TargetUnitElement(QuestCategory book) { return book == QuestCategory::Weekly ? 5 : 3; }

}  // namespace

void QuestControl::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kQuests);
}

void QuestControl::OnClodDataLoaded() {
  for (QuestBook* book : books) book->Load();
}

void QuestControl::CheckWin() {
  Report(QuestType::Win);
  for (const auto& [element, type] : kElementWins) {
    const int units = CheckUnitElement(element);
    for (QuestBook* book : books)
      if (units >= TargetUnitElement(book->category)) book->Report(type, 1);
  }
}

int QuestControl::CheckUnitElement(Elements element) {
  int count = 0;
  for (const TierUnitCollector* row : Scenes::FindAll<TierUnitCollector>())
    for (const UIUnitSlot* slot : row->slots) count += slot->IsUse() && slot->data->unitElement == element;
  JDebug::SetMessage(fmt::format("{} unitElementCount: {}", element, count));
  return count;
}

void QuestControl::Report(QuestType type, int amount) {
  for (QuestBook* book : books) book->Report(type, amount);
}

void QuestControl::ReportUpgrade(QuestType type, int levels) {
  Report(type, levels);
  Report(QuestType::UpgradeUnit, levels);
}

void QuestControl::ReportPromotion(QuestType type) {
  Report(type);
  Report(QuestType::PromoteUnit);
}
