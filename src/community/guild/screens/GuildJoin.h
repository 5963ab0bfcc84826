#pragma once

#include <span>

#include "app/panels/UIPanelBase.h"
#include "cloud/Snapshot.h"

class TextInput;
class UIListView;

// The list of all guilds. A row leads to its guild's window, where the player can join.
class GuildJoin : public UIPanelBase {
 public:
  Ref<UIListView> guilds;
  Ref<UIPanelBase> searchPopUp;
  Ref<TextInput> searchField;

  // Why the player can't join yet; empty when he can.
  static std::string_view Hindrance();
  // Refuses him then.
  void OpenJoinPanelClick();
  void OpenSearchPopUpPanelClick();
  // Lists the guilds whose names hold the typed text, in either case of the ASCII letters.
  void SearchGuildClick();
  // Lists all of them again.
  void RefreshGuildClick();

 private:
  void LoadAllGuildFromCloud();
  void ShowGuilds(std::span<const cloud::Snapshot> documents);

  std::string sought_;
};

GuildJoin& AddGuildJoin(Object& canvas);
