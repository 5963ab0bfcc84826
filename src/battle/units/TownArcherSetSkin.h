#pragma once

#include <string>

#include "engine/core/Component.h"

// The skin that one town archer wears. Its definition knows only the first, and every set-up starts from that.
class TownArcherSetSkin : public Component {
 public:
  // Which of the level skins it was last given; a skin from the shop leaves this alone.
  int skinIndex = -1;

  const std::string& skinName() const { return skinName_; }
  void ChangeSkinTo(const std::string& skin);
  void ChangeSkinOnLevel(const std::string& skin, int index);
  // Call when the figure has been set up anew.
  void LoadSkinOnBattle();

 private:
  std::string skinName_;
};
