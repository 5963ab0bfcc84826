#pragma once

#include "devtools/cloud/SignInTrials.h"

// Founds guilds among the internal testers, each with the developer as its only member.
class GuildGenerator : public Component {
 public:
  static constexpr char Collection[] = "Guild_Internal";

  Ref<DevTools::AuthBasic> authBasic;
  std::string guildName = "Test Guild";
  int amountGuild = 5;

  void CreateNewGuildClick() const { CreateNewGuild(guildName); }
  void CreateNewMultipleGuildClick() const;

  FIELDS(guildName, amountGuild);
  ACTIONS(CreateNewGuildClick, CreateNewMultipleGuildClick);

 private:
  void CreateNewGuild(const std::string& title) const;
};
