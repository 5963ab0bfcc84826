#pragma once

#include <vector>

#include "engine/core/Component.h"

class DataWorldBoss;
class MenuListPanel;
class UIWorldBossCard;
class WorldBossPage;

// Fills the collection window with the world bosses, and tells the player when a new one can be fought.
class UIWorldBossPanel : public Component {
 public:
  Ref<MenuListPanel> menuListPanel;
  Ref<WorldBossPage> page;
  // While the window shows them.
  std::vector<Ref<UIWorldBossCard>> uiWorldBossCards;

  // On the page of that boss; without one, of the one looked at last, or else of the first.
  void OpenPanel(const DataWorldBoss* boss = nullptr);

  // Between two battles. Each boss is announced once.
  static void UnlockWorldBoss();
  // Those that the saved wave has opened.
  static std::vector<const DataWorldBoss*> UnlockedBosses();

 private:
  void SetWorldBossCard();
  void DisplayBossDetail(const DataWorldBoss& boss);

  const DataWorldBoss* currentDataBossUnit_ = nullptr;
};
