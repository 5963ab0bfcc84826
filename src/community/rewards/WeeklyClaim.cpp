#include "community/rewards/WeeklyClaim.h"

#include "app/helpers/IfPresent.h"
#include "community/SharedRecords.h"
#include "community/rewards/UIRewardClaimed.h"
#include "player/saving/CloudControl.h"
#include "player/saving/SaveDataManager.h"
#include "town/items/ExtensionItem.h"

void WeeklyClaim::Pay(DateTime& claimedAt, DateTime& otherMark) const {
  otherMark = claimedAt;
  // Whatever the device's clock says: one that is behind would leave the claim open, one that is ahead would shut those to come.
  claimedAt = std::clamp(DateTime::UtcNow(), weekStart + std::chrono::seconds(1), weekStart + std::chrono::days(7));
  const std::vector<ItemPack> items = PacksOf(*table.RowOf(rank));
  ExtensionItem::AddItemsByItemPacks(items, true);
  IfPresent(&SaveDataManager::SaveAtOnce);
  if (!items.empty()) IfPresent(&UIRewardClaimed::OpenReward, items, rank);
}

void ReadRewardTable(const Component& asker, const cloud::DocumentRef& document, std::function<void(DataRewardWeekly)> take) {
  CloudControl::Database().Read(document, [asker = Ref<const Component>(&asker), take = std::move(take)](const cloud::Snapshot& stored) {
    constexpr size_t kMostRows = 100;
    if (asker && stored.Exists()) take({SharedRecords::ReadList<DataRewardLeaderboardWeekly>(stored.Field("list"), kMostRows)});
  });
}
