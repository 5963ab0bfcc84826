#pragma once

#include <span>

#include "app/panels/UIPanelBase.h"
#include "cloud/Snapshot.h"

class UIListView;

// The list of all guilds. A row leads to its guild's window, where the player can join.
class GuildJoin : public UIPanelBase {
 public:
  Ref<UIListView> guilds;

  // Refuses a player who has not come far enough.
  void OpenJoinPanelClick();
  void LoadAllGuildFromCloud();

 private:
  void ShowGuilds(std::span<const cloud::Snapshot> documents);
};

GuildJoin& AddGuildJoin(Object& canvas);
