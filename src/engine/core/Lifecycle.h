#pragma once

#include "engine/core/Component.h"

// Calls the hooks of all components, in the promised order. For the engine's core only.
class Lifecycle {
 public:
  static int NextId();

  // After a switch or a new parent: brings the subtree's components into line.
  static void Refresh(Object& object);
  static void Refresh(Component& component);

  static void BeginBuild();
  static void EndBuild();

  static void Doom(Object& object);

  static void RunStarts();
  static void RunUpdates();
  static void RunLateUpdates();
  static void RunDestruction();
  static void NotifyFocus(bool hasFocus);
  static void NotifyQuit();
  static void Reset();

 private:
  class VisitList;
  using Components = std::vector<Ref<Component>>;

  static void Propagate(Object& object, Components& changed);
  static void Wake();
  static void Halt(Component& component);
  static void Finish(Component& component);
  static void List(Component& component);
  static Components Awake();

  static VisitList updates_;
  static VisitList lateUpdates_;
};
