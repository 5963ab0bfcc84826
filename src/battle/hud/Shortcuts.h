#pragma once

#include <map>

#include "engine/core/Component.h"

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
  Result
};

class Shortcuts : public Component {
 public:
  static inline Ref<Shortcuts> Instance;

  std::map<Shortcut, Ref<ButtonDynamic>> tiles;
  // Of the large tiles. One that a battle has brought out wears its tag until it is tapped.
  std::map<Shortcut, Ref<Object>> newTags;

  void OnCreate() override { Instance = this; }
  void OnStart() override;

 private:
  Routine TagWhatTheBattleBrings();

  RoutineHandle tagging_;
};

// Lays all tiles out, hidden.
void AddShortcutPlaces(const MainScene& scene);

// Brings a tile out, from its wave on, for the caller to give it an action. One that has no wave is shown and hidden by the caller.
ButtonDynamic& AddShortcut(const MainScene& scene, Shortcut shortcut);

// A red dot on a tile's corner.
UINotificationPoint& AddShortcutBadge(ButtonDynamic& tile);
