#include "community/boards/UILeaderBoardPanel.h"

#include "app/scenes/MainScene.h"
#include "app/widgets/UIListView.h"
#include "app/widgets/UINotificationPoint.h"
#include "app/widgets/UITabs.h"
#include "battle/hud/Shortcuts.h"
#include "community/RankRows.h"
#include "community/boards/LeaderBoardSystem.h"
#include "community/boards/LogPlayerWaveWeeklyLeaderboard.h"
#include "community/boards/WavePassCount.h"
#include "community/boards/WinRateCount.h"
#include "community/profile/Portrait.h"
#include "community/rewards/UIRewardWeeklyLeaderboard.h"
#include "player/saving/CloudControl.h"

namespace {

using RankRows::kHeight;
using RankRows::Look;

Portrait::Frame GetBorderProfile(int rank) { return static_cast<Portrait::Frame>(std::min(rank, 5) - 1); }

Widget& AddLeaderboardCard(Object& rows, float width, int rank, const LeaderBoardInfo& info, bool isMine) {
  Image& card = RankRows::AddRow(rows, fmt::format("Rank {}", rank), {width, kHeight},
                                 isMine      ? Look::Own
                                 : rank == 1 ? Look::First
                                             : Look::Plain);
  RankRows::AddRank(card, rank);
  AddPortrait(card, Box::Around({140, kHeight / 2}, {80, 80}), GetBorderProfile(rank)).Show(info.urlPlayerProfile);
  AddText(card, RankRows::Shown(info.playerName), {198, 0, width - 390, kHeight - 4}, Theme::kHeading.Sized(33));
  RankRows::AddWaves(card, std::to_string(info.wave));
  return card;
}

UILeaderBoardPanel::Board AddBoard(Object& page, cloud::DocumentRef document, std::string tableName, float width) {
  Theme::AddWell(page, "Well", {52, 52, width, 592});
  UIListView& ranks = Theme::AddListView(page, "Ranks", {52, 54, width, 588}, Flow::Column, RankRows::kSpacing);
  Object& myRank = AddGroup(page, "Own place", {64, 660, width - 24, 90});
  AddText(page, "*Leaderboard update every 10 Min.", {66, 758, 700, 36}, Theme::kCaption);
  return {std::move(document), std::move(tableName), &ranks, &myRank};
}

}  // namespace

void UILeaderBoardPanel::OpenPanel() {
  UIPanelBase::OpenPanel();
  tabs->Select(Weekly);
  ShowReward();
}

void UILeaderBoardPanel::OriginalClose() {
  listener_.reset();
  UIPanelBase::OriginalClose();
}

void UILeaderBoardPanel::OpenSelection(int tab) {
  const Board& board = boards.at(tab);
  board.ranks->ShowLoading();
  board.myRank->DestroyChildren();
  hasScrolled_ = false;
  listener_ = CloudControl::Database().Listen(board.document, [this](const cloud::Snapshot& stored) { RefreshBoard(stored); });
}

void UILeaderBoardPanel::ShowReward() {
  if (IsActivePanel()) rewards->SetReward(LeaderBoardSystem::Instance->Claim());
}

void UILeaderBoardPanel::RefreshBoard(const cloud::Snapshot& stored) {
  const Board& board = boards.at(tabs->Current());
  board.myRank->DestroyChildren();
  if (stored.HasFailed()) return board.ranks->ShowFailed("The board cannot be reached.", [this] { OpenSelection(tabs->Current()); });

  const std::vector<LeaderBoardInfo> ranks = Boards::RanksIn(stored);
  const int myRank = LeaderBoardSystem::Instance->GetMyRankOn(ranks);
  const float width = board.myRank->Get<Widget>()->Size().x;
  board.ranks->Refill("Data just reset please wait data on next time update.", [&](Object& rows) {
    for (int rank = 1; rank <= std::ssize(ranks); ++rank) AddLeaderboardCard(rows, width, rank, ranks[rank - 1], rank == myRank);
  });
  if (!std::exchange(hasScrolled_, true)) {
    const float above = static_cast<float>(std::max(myRank, 1) - 1) / static_cast<float>(std::max<size_t>(ranks.size(), 2) - 1);
    board.ranks->list->SetPosition(1 - above);
  }
  if (myRank == Boards::kUnranked) {
    AddText(Theme::AddWell(*board.myRank, "Unranked", {0, 0, width, 90}), "Not on this board yet. Every new wave brings you closer!",
            Box::Fill(16), Theme::kCaption.Sized(26).Aligned(Align::Center));
    return;
  }

  const LeaderBoardInfo& me = ranks[myRank - 1];
  Image& strip = RankRows::AddOwnStrip(*board.myRank, {width, 90}, myRank, me.playerName, board.tableName);
  AddPortrait(strip, Box::Around(RankRows::kStripPicture, {76, 76}), GetBorderProfile(myRank)).Show(me.urlPlayerProfile);
  RankRows::AddWaves(strip, std::to_string(me.wave), Theme::kLabel.Sized(34));
}

void AddLeaderboards(const MainScene& scene) {
  auto& system = scene.services.AddChild<LeaderBoardSystem>("Leaderboards");
  system.WeekRead.Add(&system.object().Add<WavePassCount>(), &WavePassCount::ResetWaveIfDue);
  system.object().Add<LogPlayerWaveWeeklyLeaderboard>();
  system.object().Add<WinRateCount>();

  UILeaderBoardPanel& panel = AddGroup(scene.panels, "Leaderboard panel").object().Add<UILeaderBoardPanel>();
  Image& window = Theme::AddWindowFrame(panel, "", Box::Around({960, 580}, {1480, 830}));
  window.object().name = "Leaderboard";
  panel.tabs = &Theme::AddTabs(window, {"This week", "All time"});
  panel.tabs->Selected.Add(&panel, &UILeaderBoardPanel::OpenSelection);
  Object& weekly = *panel.tabs->pages[UILeaderBoardPanel::Weekly];
  panel.boards = {AddBoard(weekly, Boards::kWeekly, "of weekly rank", 824),
                  AddBoard(*panel.tabs->pages[UILeaderBoardPanel::AllTime], Boards::kAllTime, "of all time rank", 1376)};
  panel.rewards = &AddRewardWeeklyLeaderboard(weekly);
  panel.rewards->claimButton->SetBTNAction(&system, [&system] { system.PreClaimReward(); });
  system.ClaimChanged.Add(&panel, &UILeaderBoardPanel::ShowReward);

  ButtonDynamic& tile = AddShortcut(scene, Shortcut::Ranks);
  tile.SetBTNAction(&panel, [&panel] { panel.OpenPanel(); });
  UINotificationPoint& badge = AddShortcutBadge(tile);
  system.ClaimChanged.Add(&badge, [&badge, &system] { badge.SetPoint(system.Claim().IsOpen() ? 1 : 0); });
}
