/*
 * Turns changes in the scene tree into hook calls. Refresh halts components that went off and
 * queues those that came on; Wake creates and enables that queue, and RunStarts gives newcomers
 * OnStart and puts them on the lists that the update passes walk. Doom merely queues an object,
 * and RunDestruction later runs its last hooks and deletes it. The queues hold Refs, so an entry
 * that is deleted in the meantime reads as null.
 */
#include "engine/core/Lifecycle.h"

#include "engine/core/RoutineTask.h"
#include "engine/core/Scenes.h"

namespace {

int lastId = 0;
int buildDepth = 0;
std::vector<Ref<Component>> waking;
std::vector<Ref<Component>> starting;
std::vector<Ref<Object>> doomedObjects;

// Call this inside a catch block, because ReportFailure rethrows the exception being handled to
// read its message.
void ReportHookFailure(const Component& component, std::string_view hookName) {
  ReportFailure(fmt::format("{}: {}", component.object().Path(), hookName), &typeid(component));
}

template <class... Args>
[[gnu::always_inline]] inline void Call(Component& component, std::string_view hookName, void (Component::*hook)(Args...), Args... args) {
  try {
    (component.*hook)(args...);
  } catch (...) {
    ReportHookFailure(component, hookName);
  }
}

}  // namespace

// The components that want a per-frame hook, in the order in which they began to run. One that leaves makes a hole, so the list can
// change while it is walked.
class Lifecycle::VisitList {
 public:
  // The position is kept in the component itself, so leaving needs no search. A negative index
  // means not listed.
  explicit VisitList(int Component::* index) : index_(index) {}

  void Add(Component& component) {
    if (component.*index_ >= 0) return;
    component.*index_ = static_cast<int>(components_.size());
    components_.push_back(&component);
  }

  void Remove(Component& component) {
    if (component.*index_ < 0) return;
    // The slot is blanked, not erased, so the positions of the others stay valid during a walk.
    components_[std::exchange(component.*index_, -1)] = nullptr;
    hasHoles_ = true;
  }

  template <void (Component::*hook)()>
  void Visit(std::string_view hookName) {
    // Closing holes shifts positions, so they are numbered anew: in [A, null, C], C goes from 2 to
    // 1. With the old number, Remove would blank a wrong slot.
    if (std::exchange(hasHoles_, false)) {
      std::erase(components_, nullptr);
      for (int index = 0; Component* component : components_) component->*index_ = index++;
    }
    // The count is taken first, so a component that a hook adds waits for the next visit. Indexing
    // also survives a reallocation by Add.
    for (size_t i = 0, count = components_.size(); i < count; ++i)
      if (Component* component = components_[i]) Call(*component, hookName, hook);
  }

 private:
  int Component::* index_;
  std::vector<Component*> components_;
  bool hasHoles_ = false;
};

Lifecycle::VisitList Lifecycle::updates_(&Component::updateIndex_);
Lifecycle::VisitList Lifecycle::lateUpdates_(&Component::lateUpdateIndex_);

int Lifecycle::NextId() { return ++lastId; }

void Lifecycle::Propagate(Object& object, Components& changed) {
  const bool active = object.active_ && (!object.parent_ || object.parent_->activeInHierarchy_);
  // Where the result stays the same, nothing below can change either: a child that is itself
  // switched off keeps its subtree off when the parent comes on.
  if (std::exchange(object.activeInHierarchy_, active) == active) return;
  for (const auto& component : object.components_) changed.push_back(component.get());
  for (Object* child : object.children_) Propagate(*child, changed);
}

void Lifecycle::Refresh(Object& object) {
  Components changed;
  Propagate(object, changed);
  if (object.activeInHierarchy_) {
    waking.insert(waking.end(), changed.begin(), changed.end());
    Wake();
    return;
  }
  // A hook may switch things on again, so each component is asked anew.
  for (Component* component : changed) {
    if (component->object().activeInHierarchy_) continue;
    // Routines stop before OnDisable runs. Switching off just the component goes straight to Halt
    // and leaves them running.
    component->StopAllRoutines();
    Halt(*component);
  }
}

void Lifecycle::Refresh(Component& component) {
  if (!component.object().activeInHierarchy_) return;
  if (!component.enabled_) Halt(component);
  // A disabled component is queued too: Wake gives it OnCreate but passes over OnEnable.
  waking.push_back(&component);
  Wake();
}

void Lifecycle::BeginBuild() { ++buildDepth; }

void Lifecycle::EndBuild() {
  // Builds may nest; the queue is held until the outermost one ends.
  --buildDepth;
  Wake();
}

void Lifecycle::Wake() {
  if (buildDepth > 0) return;
  // The batch is taken out first, so a Wake from inside a hook handles just its own newcomers.
  const Components batch = std::exchange(waking, {});
  const auto isAwake = [](Component* component) { return component && !component->destroyed_ && component->object().activeInHierarchy_; };

  // The whole batch gets OnCreate before the first OnEnable. Both loops ask isAwake again, since
  // an earlier hook may have switched a component off.
  for (Component* component : batch)
    if (isAwake(component) && !std::exchange(component->created_, true)) Call(*component, "OnCreate", &Component::OnCreate);

  for (Component* component : batch) {
    if (!isAwake(component) || !component->enabled_ || std::exchange(component->running_, true)) continue;
    // One that has started before rejoins the lists at once; a newcomer waits for OnStart. Listing
    // comes before OnEnable so that a hook which disables its own component finds it listed and
    // takes it off.
    component->started_ ? List(*component) : starting.push_back(component);
    Call(*component, "OnEnable", &Component::OnEnable);
  }
}

void Lifecycle::List(Component& component) {
  if (component.updates_) updates_.Add(component);
  if (component.lateUpdates_) lateUpdates_.Add(component);
}

void Lifecycle::Halt(Component& component) {
  // The flag falls before the hook, so OnDisable runs once for each time the component began to
  // run.
  if (!std::exchange(component.running_, false)) return;
  updates_.Remove(component);
  lateUpdates_.Remove(component);
  Call(component, "OnDisable", &Component::OnDisable);
}

void Lifecycle::Finish(Component& component) {
  // Marked first, so a hook that leads back here does nothing, and neither Wake nor a new routine
  // accepts the component.
  if (std::exchange(component.destroyed_, true)) return;
  Halt(component);
  if (component.created_) Call(component, "OnDestroy", &Component::OnDestroy);
  component.StopAllRoutines();
  component.CancelDelayedCalls();
}

void Lifecycle::RunStarts() {
  while (!starting.empty()) {
    for (Component* component : std::exchange(starting, {})) {
      // One that was switched off before its start is dropped with started_ still false, so Wake
      // queues it again when it comes back.
      if (!component || !component->running_ || std::exchange(component->started_, true)) continue;
      List(*component);
      Call(*component, "OnStart", &Component::OnStart);
    }
  }
}

void Lifecycle::RunUpdates() { updates_.Visit<&Component::OnUpdate>("OnUpdate"); }
void Lifecycle::RunLateUpdates() { lateUpdates_.Visit<&Component::OnLateUpdate>("OnLateUpdate"); }

void Lifecycle::Doom(Object& object) {
  if (!std::exchange(object.doomed_, true)) doomedObjects.push_back(&object);
}

// All hooks of a batch run before anything of it is deleted. What they destroy in turn makes the next batch.
void Lifecycle::RunDestruction() {
  while (!doomedObjects.empty()) {
    const std::vector<Ref<Object>> objects = std::exchange(doomedObjects, {});

    for (Object* object : objects)
      if (object) object->SetActive(false);
    // A hook may move things out of a doomed object, which saves them, or put new ones into it, which must be finished too.
    for (bool finishedAny = true; std::exchange(finishedAny, false);) {
      for (Object* object : objects) {
        if (!object) continue;
        for (Component* component : object->GetAllInChildren<Component>()) {
          // The list was gathered before the hooks ran, so one of them may have moved this
          // component's object out.
          if (component->destroyed_ || !component->object().IsWithin(*object)) continue;
          Finish(*component);
          finishedAny = true;
        }
      }
    }

    for (Object* object : objects) {
      // An object doomed along with its ancestor was already deleted by the ancestor's destructor,
      // and its Ref now reads null.
      if (!object) continue;
      if (object->parent_) {
        std::erase(object->parent_->children_, object);
      } else {
        Scenes::Forget(*object);
      }
      delete object;
    }
  }
}

Lifecycle::Components Lifecycle::Awake() {
  Components awake;
  for (Component* component : Scenes::FindAll<Component>())
    if (component->created_) awake.push_back(component);
  return awake;
}

void Lifecycle::NotifyFocus(bool hasFocus) {
  for (Component* component : Awake()) Call(*component, "OnFocus", &Component::OnFocus, hasFocus);
}

void Lifecycle::NotifyQuit() {
  for (Component* component : Awake()) Call(*component, "OnQuit", &Component::OnQuit);
}

void Lifecycle::Reset() {
  // Ids begin at 1 again, so a run that creates things in the same order gives them the same ids.
  lastId = 0;
  waking.clear();
  starting.clear();
}
