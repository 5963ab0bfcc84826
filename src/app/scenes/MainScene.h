#pragma once

#include <stdexcept>

#include "engine/core/Component.h"
#include "engine/ui/Widget.h"

class UIPanelController;

// The pieces of the HUD that features add to, or have to keep clear of.
struct HudParts {
  // What is put on these shows always, between battles, or in a battle.
  Ref<Object> top, prepare, battle;
  Ref<Widget> purse, health, level, exit;
  // The buttons that raise castle and archers, together and each by itself.
  Ref<Object> upgrades, castleUpgrade, archerUpgrade;
};

// The shelves that the main scene's objects are put on.
struct MainScene {
  // What has no looks. Always active.
  Object& services;
  // What the camera sees.
  Object& world;
  // Canvases, from back to front. The HUD keeps clear of a screen's notches, and is switched off while the story is told.
  Object& hud;
  Object& panels;
  Object& notices;
  UIPanelController& registry;
  HudParts& hudParts;

  // The scene's one component of that kind, which an earlier builder has made. Nothing publishes its Instance before the scene is whole.
  template <class T>
  T& Get() const {
    if (T* found = services.Parent()->GetInChildren<T>()) return *found;
    throw std::logic_error(fmt::format("the main scene has no {} yet", typeid(T).name()));
  }
};
