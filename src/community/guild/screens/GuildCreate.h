#pragma once

#include <vector>

#include "app/panels/UIPanelBase.h"
#include "community/guild/FB_Guild.h"

class ButtonDynamic;
class GuildLogo;
class TextInput;

// Where a founder puts a logo together and names the guild.
class GuildCreate : public UIPanelBase {
 public:
  using Kind = std::string FB_GuildLogo::*;

  Ref<Object> choices;
  Ref<GuildLogo> preview;
  Ref<TextInput> nameField;
  Ref<ButtonDynamic> createButton;

  // Why the player can't found one yet; empty when he can.
  static std::string_view Hindrance();
  // Refuses him then.
  void OpenCreatePanel();
  void SelectGuildLogo(Kind kind, const std::string& id);
  void CreateNewGuild();

 private:
  struct GuildLogoCard {
    Kind kind;
    std::string id;
    Ref<ButtonDynamic> button;
  };

  void CreateGuildLogoCard();

  std::vector<GuildLogoCard> cards_;
  FB_GuildLogo selected_;
};

GuildCreate& AddGuildCreate(Object& canvas);
