#pragma once

#include <optional>

#include "cloud/Documents.h"
#include "community/guild/FB_Guild.h"
#include "community/rewards/WeeklyClaim.h"
#include "player/saving/IFetchData.h"

// The player's guild and the weekly ranking, kept live from the cloud. Buffs, champions and screens all follow `Changed`.
// Twenty members write one document, so a change is never made to the record held here: it is a function that UpdateGuild applies to
// whatever is stored at that moment. It may arrive twice, and then nothing more may come of it.
class Guild : public FetchDataBase {
 public:
  static inline Ref<Guild> Instance;
  // Tells whether it has changed anything. It may run several times.
  using Change = std::function<bool(FB_Guild&)>;
  using OnFinished = std::function<void(bool hasSucceeded)>;

  // For testers: joining and founding ask for neither waves nor coins.
  bool isTest = false;
  FB_GuildRanking fbGuidRanking;  // As last followed.
  FB_GuildRanking fbGuidRankingWeekly;
  // The last time that WithTime has told.
  DateTime nowDateTimeBuffer;

  // The own guild has come, changed or gone. During a battle this waits for its end, since buffs and champions follow.
  Event<> Changed;
  // A ranking, the reward table or the claim.
  Event<> RankingChanged;

  // Guilds are still being tried out, so only the testers' build has them.
  static bool IsLive();
  static std::string Collection();

  // The own guild; null without one.
  const FB_Guild* SelectedGuild() const { return own_ ? &*own_ : nullptr; }
  // The player has a guild, but the cloud has not sent it yet.
  bool IsAwaited() const { return listener_ && !hasAnswer_; }
  bool CheckIsGuildMaster() const;

  // These wait for the server as long as it takes, tell the player why it refuses, and don't answer once this component is gone.
  void JoinGuild(const std::string& guildId, OnFinished finished);
  void LeaveGuild(OnFinished finished);
  void CreateNewGuild(std::string name, FB_GuildLogo logo, OnFinished finished);
  // Succeeds when the change was made and stored. An answer that comes during a battle waits as `Changed` does.
  void UpdateGuild(Change change, OnFinished finished = {});

  // Call at the end of every battle, while the wallet still knows what was earned in it.
  void GuildWaveEnd(bool isWin);

  // By the server's clock, or the device's when that cannot be had.
  void WithTime(std::function<void(DateTime)> then);

  // The ranking of all time has all members of its guilds, and a new one goes out to everybody who follows it in the same second. So keep
  // the listener only while the ranking shows.
  [[nodiscard]] cloud::Listener FollowRanking();

  WeeklyClaim Claim() const;
  void PreClaimReward();

  void OnCreate() override;
  void OnClodDataLoaded() override;

 private:
  void SetGuildId(const std::string& guildId);
  void LoadGuildFromCloud();
  void Receive(const cloud::Snapshot& stored);
  void TellOfChange() { Changed.Raise(); }
  void LoadWeekFromCloud();
  cloud::Listener Follow(const cloud::DocumentRef& document, FB_GuildRanking Guild::* ranking);
  void Request(std::string function, std::string text, std::string_view successReply, OnFinished finished);

  std::optional<FB_Guild> own_;
  bool hasAnswer_ = false;
  DataRewardWeekly rewardWeekly_;
  cloud::Listener listener_;
  cloud::Listener listenerRankWeekly_;
};
