#pragma once

#include "engine/core/Component.h"
#include "engine/ui/Box.h"
#include "pvp/records/FB_PVPData.h"

class ButtonDynamic;
class Image;
class Text;

// A rival with rank and team. Once fought, a cover says how it went, and keeps the player from fighting the same one again.
class PVPUICardDefender : public Component {
 public:
  Ref<Image> frame, rankIcon, blindRibbon;
  Ref<Text> playerName, rankText, mmrText, teamNote, blindText;
  Ref<Object> team, blinding;
  Ref<ButtonDynamic> battleBtn;

  void Init(const PVPRival& rival, std::function<void()> attack);
  // With whether the player won; none takes the cover off.
  void SetBlind(std::optional<bool> result);
};

// Designed for 312 x 540.
PVPUICardDefender& AddDefenderCard(Object& parent, std::string name, Box box);
