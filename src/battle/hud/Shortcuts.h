#pragma once

#include <map>
#include <string>
#include <vector>

#include "player/saving/IFetchData.h"

class ButtonDynamic;
class UINotificationPoint;
struct MainScene;

// The tiles that lead from the main screen to the others. Shortcuts.cpp has their places, icons and the waves from which they show.
enum class Shortcut {
  Power,
  Miner,
  Treasure,
  Gems,
  Homecoming,
  Quests,
  Bag,
  Teams,
  Ranks,
  Guild,
  Pvp,
  Market,
  WorldBoss,
  WorldMap,
  Cheats,
  Gifts,
  Mail,
  Settings,
  AutoBattle,
  Result,
  Count
};

class Shortcuts : public FetchDataBase {
 public:
  static inline Ref<Shortcuts> Instance;

  std::map<Shortcut, Ref<ButtonDynamic>> tiles;
  // Of the large tiles. One that has come out wears its tag until the player has tapped it, also after a restart.
  std::map<Shortcut, Ref<Object>> newTags;
  // The saved wave from which there is something to do behind a tile that is out before, to say what it takes.
  std::map<Shortcut, int> opensAtWave;

  void OnCreate() override;
  void OnStart() override;
  void OnClodDataLoaded() override;

 private:
  void Remember(const ButtonDynamic& tile);
  void ShowNewTags();

  // The names of the tiles that are no longer new.
  std::vector<std::string> known_;
};

// Lays all tiles out, hidden.
void AddShortcutPlaces(const MainScene& scene);

// Brings a tile out, from its wave on, for the caller to give it an action. One that has no wave is shown and hidden by the caller.
ButtonDynamic& AddShortcut(const MainScene& scene, Shortcut shortcut);

// A red dot on a tile's corner.
UINotificationPoint& AddShortcutBadge(ButtonDynamic& tile);
