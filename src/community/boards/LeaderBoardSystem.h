#pragma once

#include <optional>

#include "cloud/Documents.h"
#include "community/boards/Boards.h"
#include "community/rewards/WeeklyClaim.h"
#include "player/saving/IFetchData.h"

// Knows which week it is by the server's calendar, how the player ended the last one, and what that is worth. It follows the reset
// date, so Monday also reaches a game that is left running.
class LeaderBoardSystem : public FetchDataBase {
 public:
  static inline Ref<LeaderBoardSystem> Instance;

  // Both belong to the same week, so that no reward is paid for another week's rank.
  DateTime lastTimeReset;
  int MyRankedWPLastWeek = Boards::kUnranked;
  DataRewardWeekly rewardWeekly;

  // The week has become known after a load, or a new one has begun.
  Event<> WeekRead;
  // Anything that Claim tells may have changed.
  Event<> ClaimChanged;

  // The player's rank on a board.
  int GetMyRankOn(std::span<const LeaderBoardInfo> ranks) const;
  bool IsClaimedRewardWeekly() const;
  WeeklyClaim Claim() const;
  // Pays last week's reward, unless that has been done.
  void PreClaimReward();

  // For testers: the entry of this rank counts as the player's on every board. One that no board has ends that.
  void FakeRank(int rank);

  void OnCreate() override;
  void OnClodDataLoaded() override;

 private:
  void LoadLBWPlast(DateTime reset);
  void LoadRewardRanks();

  cloud::Listener resetListener_;
  DateTime newestReset_;
  std::optional<int> rankFake_;
};
