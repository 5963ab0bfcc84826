#include "community/rewards/UIRewardWeeklyLeaderboard.h"

#include "app/widgets/UIListView.h"
#include "community/RankRows.h"
#include "community/rewards/UIRewardClaimed.h"
#include "town/items/UIItemSlot.h"

namespace {

constexpr float kWidth = 526;

Widget& AddPreRewardCard(Object& rows, const DataRewardLeaderboardWeekly& row, bool isMine) {
  const std::string ranks = row.minRank == row.maxRank ? std::to_string(row.minRank) : fmt::format("{} - {}", row.minRank, row.maxRank);
  Image& card = RankRows::AddRow(rows, "Reward " + ranks, {kWidth - 24, 88}, isMine ? RankRows::Look::Ready : RankRows::Look::Plain);
  AddText(card, ranks, {22, 0, 170, 86}, Theme::kHeading.Sized(32));
  Layout& slots = AddRow(card, "Items", {204, 0, -12, 88}, 18);
  for (const ItemPack& item : PacksOf(row)) AddItemSlot(slots, {0, 0, 72, 72}).Init(item);
  return card;
}

}  // namespace

void UIRewardWeeklyLeaderboard::SetReward(const WeeklyClaim& claim) {
  const DataRewardLeaderboardWeekly* mine = claim.table.RowOf(claim.rank);
  Widget* myCard = nullptr;
  rows->Refill("No rewards are known yet.", [&](Object& content) {
    for (const DataRewardLeaderboardWeekly& row : claim.table.list) {
      Widget& card = AddPreRewardCard(content, row, &row == mine);
      if (&row == mine) myCard = &card;
    }
  });
  if (myCard) rows->list->Reveal(*myCard);

  claimButton->Visible(claim.IsOpen());
  claimButton->SetTextBTN(fmt::format("Claim last week: rank {}", claim.rank));
  note->SetVisible(!claim.IsOpen());
  note->text = mine ? fmt::format("Last week: rank {}, claimed", claim.rank) : "Rewards come every Monday.";
}

UIRewardWeeklyLeaderboard& AddRewardWeeklyLeaderboard(Object& page) {
  Widget& column = AddGroup(page, "Rewards of the week", {898, 44, kWidth, 744});
  auto& rewards = column.object().Add<UIRewardWeeklyLeaderboard>();
  AddText(column, "Rewards for the week's waves", {12, 0, 0, 48}, Theme::kHeading);
  rewards.rows = &Theme::AddListView(column, "Rewards", {0, 48, kWidth, 604}, Flow::Column, RankRows::kSpacing);
  rewards.claimButton = &Theme::AddButton(column, "Claim", Tone::Gold, {12, 660, kWidth - 24, 76});
  rewards.note = &AddText(column, "", {12, 660, kWidth - 24, 76}, Theme::kCaption.Sized(26).Aligned(Align::Center));
  return rewards;
}
