#pragma once

#include <functional>
#include <memory>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Ref.h"
#include "engine/math/Transform.h"

class Component;

enum class Search { ActiveOnly, IncludeInactive };
enum class Keep { WorldPlace, LocalPlace };

// A node of the scene tree: a name, a place, children and components. It is owned by its parent; keep hold of it with a Ref.
// Include Component.h to add or find components.
class Object final : public Tracked {
 public:
  // Relative to the parent. The turn is in degrees from the x axis towards the y axis.
  Vec2 localPosition;
  float localRotation = 0;
  Vec2 localScale{1, 1};
  std::string name;

  Object(const Object&) = delete;
  Object& operator=(const Object&) = delete;

  // Unique in a run and the same in every run.
  int Id() const { return id_; }
  // The names from the scene down, for messages.
  std::string Path() const;

  // --- Tree

  Object& AddChild(std::string childName, Vec2 position = {});
  // A child with one component, which is returned.
  template <class T, class... Args>
  T& AddChild(std::string childName, Args&&... args) {
    return AddChild(std::move(childName)).Add<T>(std::forward<Args>(args)...);
  }

  // None for the root of a scene.
  Object* Parent() const { return parent_; }
  // Walk a copy if the loop adds or moves children.
  const std::vector<Object*>& Children() const { return children_; }
  // The first descendant of that name.
  Object* Find(std::string_view descendantName) const;
  bool IsWithin(const Object& ancestor) const;

  // Becomes the last child.
  void SetParent(Object& parent, Keep keep = Keep::WorldPlace);
  int SiblingIndex() const;
  void SetSiblingIndex(int index);
  void SetAsFirstSibling() { SetSiblingIndex(0); }
  void SetAsLastSibling();

  // --- Place in the world

  Vec2 Position() const {
    Vec2 position = localPosition;
    for (const Object* above = parent_; above; above = above->parent_) position = above->ToParent(position);
    return position;
  }
  void SetPosition(Vec2 position) { localPosition = parent_ ? parent_->ToLocal(position) : position; }
  float Rotation() const;
  void SetRotation(float degrees);
  Vec2 Scale() const;
  Transform LocalTransform() const { return Transform::Of(localPosition, localRotation, localScale); }
  Transform WorldTransform() const;
  // A point of the world in this object's own space.
  Vec2 ToLocal(Vec2 world) const;

  // --- Life

  // The object's own switch, and whether it and all above it are on.
  bool IsActive() const { return active_; }
  bool IsActiveInHierarchy() const { return activeInHierarchy_; }
  void SetActive(bool active);

  // Takes effect at the end of the frame, for Ref, events and hooks alike.
  void Destroy();
  void DestroyAfter(float seconds);
  void DestroyChildren();
  bool IsBeingDestroyed() const { return doomed_; }

  // --- Components. The look-ups take a class or an interface; they search, so keep their answer rather than ask in every frame.

  template <class T, class... Args>
  T& Add(Args&&... args);

  template <class T>
  T* Get() const;

  // Here or below, inactive objects included.
  template <class T>
  T* GetInChildren() const {
    if (T* own = Get<T>()) return own;
    for (const Object* child : children_)
      if (T* match = child->GetInChildren<T>()) return match;
    return nullptr;
  }

  // Here or above.
  template <class T>
  T* GetInParents() const {
    T* own = Get<T>();
    return own || !parent_ ? own : parent_->GetInParents<T>();
  }

  // Here and below, in the order of the tree.
  template <class T>
  std::vector<T*> GetAllInChildren(Search search = Search::IncludeInactive) const {
    std::vector<T*> found;
    Collect(found, search);
    return found;
  }

  const std::vector<std::unique_ptr<Component>>& Components() const { return components_; }

 private:
  friend class Lifecycle;
  friend class Scenes;

  Object(std::string objectName, Object* parent);
  ~Object() override;

  Vec2 ToParent(Vec2 point) const {
    point = point * localScale;
    return localPosition + (localRotation == 0 ? point : point.Rotated(localRotation));
  }
  void Adopt(std::unique_ptr<Component> component, bool updates, bool lateUpdates);
  template <class T>
  void Collect(std::vector<T*>& found, Search search) const;

  Object* parent_;
  int id_;
  bool active_;
  bool activeInHierarchy_;
  bool doomed_ = false;
  std::vector<Object*> children_;
  std::vector<std::unique_ptr<Component>> components_;
};

// While one of these lives, the OnCreate of everything new waits, so that a builder can set all fields first. Scenes and Instantiate
// bring their own; a builder that is called directly in a running scene begins with `const BuildScope building;`.
class BuildScope {
 public:
  BuildScope();
  BuildScope(const BuildScope&) = delete;
  ~BuildScope();
};

// What is made many times at run time (a hero, a card, a bullet): a function that builds one under a parent and returns its main
// component.
template <class T>
using Template = std::function<T&(Object& parent)>;

template <class Builder>
auto& Instantiate(const Builder& builder, Object& parent) {
  const BuildScope building;
  return builder(parent);
}
