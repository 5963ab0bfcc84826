#include "community/boards/LeaderBoardSystem.h"

#include "app/helpers/JDebug.h"
#include "engine/data/Json.h"
#include "player/account/VersionControl.h"
#include "player/saving/CloudControl.h"
#include "player/saving/LoadOrder.h"
#include "player/saving/SaveDataController.h"

namespace {

constexpr float kRetrySeconds = 10;

}  // namespace

void LeaderBoardSystem::OnCreate() {
  Instance = this;
  SaveDataController::RegisterFetchData(this, LoadOrder::kCommunity);
}

void LeaderBoardSystem::OnClodDataLoaded() {
  MyRankedWPLastWeek = Boards::kUnranked;
  ClaimChanged.Raise();
  resetListener_ = CloudControl::Database().Listen(Boards::kLastReset, [this](const cloud::Snapshot& date) {
    if (!date.Exists() || !FromJson(date.Field(Boards::kResetField), newestReset_).empty()) return;
    LoadRewardRanks();
    LoadLBWPlast(newestReset_);
  });
}

void LeaderBoardSystem::LoadLBWPlast(DateTime reset) {
  CloudControl::Database().Read(Boards::LastWeek(reset), [this, self = Ref<Component>(this), reset](const cloud::Snapshot& board) {
    if (!self || reset != newestReset_) return;
    if (board.HasFailed()) {
      After(kRetrySeconds, [this, reset] { LoadLBWPlast(reset); });
      return;
    }
    lastTimeReset = reset;
    MyRankedWPLastWeek = GetMyRankOn(Boards::RanksIn(board));
    WeekRead.Raise();
    ClaimChanged.Raise();
  });
}

void LeaderBoardSystem::LoadRewardRanks() {
  ReadRewardTable(*this, Boards::kRewards, [this](DataRewardWeekly table) {
    rewardWeekly = std::move(table);
    ClaimChanged.Raise();
  });
}

int LeaderBoardSystem::GetMyRankOn(std::span<const LeaderBoardInfo> ranks) const {
  if (rankFake_ && *rankFake_ <= std::ssize(ranks)) return *rankFake_;
  const FB_SaveData* save = SaveDataController::TemporarySave();
  return save ? Boards::RankOf(ranks, save->User_UID) : Boards::kUnranked;
}

bool LeaderBoardSystem::IsClaimedRewardWeekly() const {
  const FB_SaveData* save = SaveDataController::TemporarySave();
  if (!save || !save->Player_Timestamps) return true;
  const auto& [lastMark, otherMark] = *save->Player_Timestamps;
  return WeeklyClaim::IsClaimedIn(lastTimeReset, {lastMark, otherMark});
}

WeeklyClaim LeaderBoardSystem::Claim() const { return {rewardWeekly, MyRankedWPLastWeek, lastTimeReset, IsClaimedRewardWeekly()}; }

void LeaderBoardSystem::PreClaimReward() {
  const WeeklyClaim claim = Claim();
  if (!claim.IsOpen()) return;
  auto& [lastMark, otherMark] = *SaveDataController::TemporarySave()->Player_Timestamps;
  claim.Pay(lastMark, otherMark);
  ClaimChanged.Raise();
}

void LeaderBoardSystem::FakeRank(int rank) {
  if (VersionControl::version() != BuildFlavour::internalTest) return;
  rankFake_ = rank >= 1 && rank <= Boards::kLength ? std::optional(rank) : std::nullopt;
  MyRankedWPLastWeek = rankFake_.value_or(Boards::kUnranked);
  JDebug::SetMessage(fmt::format("FakeRank - {} - {}", rankFake_ ? "True" : "False", MyRankedWPLastWeek));
  ClaimChanged.Raise();
}
