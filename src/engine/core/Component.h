#pragma once

#include <cstdint>
#include <functional>

#include "engine/core/Event.h"
#include "engine/core/Log.h"
#include "engine/core/Object.h"
#include "engine/core/Ref.h"
#include "engine/core/Routine.h"
#include "engine/core/Time.h"

// A piece of behaviour on an object. Made by Object::Add and owned by the object; it has no object yet in its constructor.
class Component : public Tracked {
 public:
  Component() = default;
  Component(const Component&) = delete;
  Component& operator=(const Component&) = delete;
  ~Component() override;

  // Once, when the object is first active (and its builder has ended), even if the component is switched off. Publish `Instance` here.
  virtual void OnCreate() {}
  // Whenever the component begins to run; after the OnCreate of everything that woke up with it.
  virtual void OnEnable() {}
  // Once, before the first update.
  virtual void OnStart() {}
  // Only components that override these two are visited.
  virtual void OnUpdate() {}
  virtual void OnLateUpdate() {}
  // Whenever the component ceases to run, also just before OnDestroy.
  virtual void OnDisable() {}
  // Only after an OnCreate. Everything that is destroyed with it can still be reached.
  virtual void OnDestroy() {}
  // For created components on active objects.
  virtual void OnFocus(bool /*hasFocus*/) {}
  virtual void OnQuit() {}

  Object& object() const { return *object_; }

  // Unique in a run and the same in every run.
  int Id() const { return id_; }

  // The component's own switch.
  void SetEnabled(bool enabled);
  // Between OnEnable and OnDisable.
  bool IsRunning() const { return running_; }

  RoutineHandle StartRoutine(Routine routine) { return Start(*this, std::move(routine)); }
  void StopAllRoutines();

  // A call after some game time. Unlike a routine it also comes when the object has been switched off meanwhile.
  RoutineHandle After(float seconds, std::function<void()> action);
  void CancelDelayedCalls();

 private:
  friend class Object;
  friend class Lifecycle;
  friend class RoutineTask;

  Object* object_ = nullptr;
  int id_ = 0;
  int updateIndex_ = -1;
  int lateUpdateIndex_ = -1;
  int routineCount_ = 0;
  bool updates_ = false;
  bool lateUpdates_ = false;
  bool enabled_ = true;
  bool created_ = false;
  bool running_ = false;
  bool started_ = false;
  bool destroyed_ = false;
};

template <class T, class... Args>
T& Object::Add(Args&&... args) {
  using Hook = void (Component::*)();
  constexpr bool updates = !requires { requires std::same_as<decltype(&T::OnUpdate), Hook>; };
  constexpr bool lateUpdates = !requires { requires std::same_as<decltype(&T::OnLateUpdate), Hook>; };
  T* component = new T(std::forward<Args>(args)...);
  Adopt(std::unique_ptr<Component>(component), updates, lateUpdates);
  return *component;
}

template <class T>
T* Object::Get() const {
  for (const auto& component : components_)
    if (T* match = dynamic_cast<T*>(component.get())) return match;
  return nullptr;
}

template <class T>
void Object::Collect(std::vector<T*>& found, Search search) const {
  if (search == Search::ActiveOnly && !activeInHierarchy_) return;
  for (const auto& component : components_)
    if (T* match = dynamic_cast<T*>(component.get())) found.push_back(match);
  for (const Object* child : children_) child->Collect(found, search);
}
