#pragma once

#include "app/panels/UIPanelBase.h"
#include "community/guild/screens/GuildDetail.h"

class ButtonDynamic;
class ChampionPick;
class GuildCreate;
class GuildJoin;
struct MainScene;

// Leads to the right one of the guild's windows: the own guild, or the two ways into one. As a panel it is the ring of leaves that
// turns while the cloud is asked, which the back key can always dismiss.
class GuildHub : public UIPanelBase {
 public:
  static inline Ref<GuildHub> Instance;

  Ref<UIPanelBase> guildBegin;
  Ref<ButtonDynamic> joinButton, createButton;
  Ref<GuildJoin> guildJoin;
  Ref<GuildCreate> guildCreate;
  Ref<GuildDetail> guildDetail;
  Ref<ChampionPick> championPick;

  // Waits for the own guild if need be.
  void OpenGuild(GuildDetail::Page page = GuildDetail::Overall);
  // Waits for a request that changes which guild the player has. Hand what is returned to the request.
  std::function<void(bool hasSucceeded)> AwaitRequest();
  void OnGuildChanged();

  void OnCreate() override { Instance = this; }

 private:
  bool isDisplayGuildDetail_ = false;
};

void AddGuild(const MainScene& scene);
