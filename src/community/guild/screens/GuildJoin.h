#pragma once

#include <span>

#include "app/panels/UIPanelBase.h"
#include "cloud/Snapshot.h"

class TextInput;
class UIListView;

// The list of guilds, beginning with those that have room. A row leads to its guild's window, where the player can join.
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
  // Lists the guilds with the typed name, and then those of the list whose names hold it. Blanks and capitals make no difference.
  void SearchGuildClick();
  // Lists all of them again.
  void RefreshGuildClick();
  // As they are now, still with the sought name.
  void LoadAllGuildFromCloud();

 private:
  void ShowGuilds(std::span<const cloud::Snapshot> documents);

  std::string sought_;
};

GuildJoin& AddGuildJoin(Object& canvas);
