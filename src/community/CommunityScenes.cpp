#include "community/CommunityScenes.h"

#include "app/scenes/MainScene.h"
#include "community/N_PushTopics.h"
#include "community/boards/UILeaderBoardPanel.h"
#include "community/boards/WavePassCount.h"
#include "community/guild/Guild.h"
#include "community/guild/Guilds.h"
#include "community/guild/screens/GuildHub.h"
#include "community/logs/UILogFile.h"
#include "community/profile/UIPlayerProfile.h"
#include "community/rewards/UIRewardClaimed.h"
#include "engine/core/Scenes.h"
#include "engine/math/Numbers.h"
#include "engine/play/Play.h"
#include "player/wallet/CurrencyStorages.h"

void AddCommunity(const MainScene& scene) {
  if (!N_PushTopics::instance) Scenes::Survivors().AddChild<N_PushTopics>("Push topics");
  AddProfile(scene);
  AddLeaderboards(scene);
  AddGuild(scene);
  AddRewardClaimed(scene.panels);
  AddLogs(scene);
}

// weekly-waves N  counts as so many waves won in this week
// guild-exp N     the player's guild gets N experience, as from a member's battles
void AddCommunityPlayCommands(Play& play) {
  play.AddCommand("weekly-waves", [](Play&, const Play::Arguments& words) {
    WavePassCount::Instance->AddWave(false, Saturate<int>(Play::Number(words.empty() ? "" : words[0])));
  });
  play.AddCommand("guild-exp", [](Play&, const Play::Arguments& words) {
    if (words.size() != 1 || !Guild::Instance->SelectedGuild()) throw PlayFailure("guild-exp needs an amount and a guild");
    CurrencyStorages::Instance->SumWaveExp = Saturate<int>(Play::Number(words[0]) * Guilds::kExpShare);
    Guild::Instance->GuildWaveEnd(false);
  });
}
