/*
 * Keeps the tree of objects, in which a parent owns its children and each place is stored relative
 * to the parent, so world values are worked out by walking up. Whatever can change which
 * components run, such as a switch, a move or a new component, is handed to Lifecycle once the
 * tree is up to date. Destroy also goes there and deletes nothing itself.
 */
#include "engine/core/Object.h"

#include <algorithm>

#include "engine/core/Lifecycle.h"
#include "engine/core/RoutineTask.h"

namespace {

Routine DestroyLater(Ref<Object> object, float seconds) {
  co_await Seconds(seconds);
  if (object) object->Destroy();
}

// An axis that is scaled to nothing cannot be undone.
Vec2 Unscaled(Vec2 value, Vec2 scale) {
  if (scale == Vec2{1, 1}) return value;
  return {scale.x == 0 ? 0 : value.x / scale.x, scale.y == 0 ? 0 : value.y / scale.y};
}

}  // namespace

// A root is born switched off.
Object::Object(std::string objectName, Object* parent)
    : name(std::move(objectName)),
      parent_(parent),
      id_(Lifecycle::NextId()),
      active_(parent != nullptr),
      activeInHierarchy_(parent && parent->activeInHierarchy_) {}

Object::~Object() {
  for (Object* child : std::exchange(children_, {})) delete child;
  while (!components_.empty()) {
    // The component leaves the list before it dies, so its destructor does not find it there. The
    // last one added goes first.
    const std::unique_ptr<Component> last = std::move(components_.back());
    components_.pop_back();
  }
}

std::string Object::Path() const { return parent_ ? parent_->Path() + "/" + name : name; }

Object& Object::AddChild(std::string childName, Vec2 position) {
  Object& child = *children_.emplace_back(new Object(std::move(childName), this));
  child.localPosition = position;
  return child;
}

Object* Object::Find(std::string_view descendantName) const {
  // Depth first: a match deep inside the first child wins over the second child itself.
  for (Object* child : children_) {
    if (child->name == descendantName) return child;
    if (Object* match = child->Find(descendantName)) return match;
  }
  return nullptr;
}

bool Object::IsWithin(const Object& ancestor) const { return this == &ancestor || (parent_ && parent_->IsWithin(ancestor)); }

void Object::SetParent(Object& parent, Keep keep) {
  // A root has to stay a root, and a move under itself or a descendant would close the tree into a
  // ring.
  if (!parent_ || parent.IsWithin(*this)) throw std::logic_error(fmt::format("{} cannot be moved under {}", Path(), parent.Path()));
  if (keep == Keep::WorldPlace && parent_ != &parent) {
    // World values are read while the old parent is still linked. A world turn of 90 degrees under
    // a parent turned by 30 becomes a local 60.
    localRotation = Rotation() - parent.Rotation();
    localScale = Unscaled(Scale(), parent.Scale());
    localPosition = parent.ToLocal(Position());
  }
  std::erase(parent_->children_, this);
  parent_ = &parent;
  parent.children_.push_back(this);
  Lifecycle::Refresh(*this);
}

int Object::SiblingIndex() const {
  return parent_ ? static_cast<int>(std::ranges::find(parent_->children_, this) - parent_->children_.begin()) : 0;
}

void Object::SetSiblingIndex(int index) {
  if (!parent_) return;
  std::vector<Object*>& siblings = parent_->children_;
  std::erase(siblings, this);
  // The index counts without this object: in A, B, C, moving A to 1 gives B, A, C. Anything above
  // 2 is clamped to the end.
  siblings.insert(siblings.begin() + std::clamp(index, 0, static_cast<int>(siblings.size())), this);
}

void Object::SetAsLastSibling() { SetSiblingIndex(std::numeric_limits<int>::max()); }

float Object::Rotation() const { return parent_ ? parent_->Rotation() + localRotation : localRotation; }

void Object::SetRotation(float degrees) { localRotation = parent_ ? degrees - parent_->Rotation() : degrees; }

Vec2 Object::Scale() const { return parent_ ? parent_->Scale() * localScale : localScale; }

Transform Object::WorldTransform() const { return parent_ ? parent_->WorldTransform() * LocalTransform() : LocalTransform(); }

Vec2 Object::ToLocal(Vec2 world) const {
  // Undoes ToParent in reverse order: the shift, then the turn, then the scale, after the
  // ancestors have undone theirs.
  const Vec2 offset = (parent_ ? parent_->ToLocal(world) : world) - localPosition;
  return Unscaled(localRotation == 0 ? offset : offset.Rotated(-localRotation), localScale);
}

void Object::SetActive(bool active) {
  if (std::exchange(active_, active) != active) Lifecycle::Refresh(*this);
}

void Object::Destroy() { Lifecycle::Doom(*this); }

// It has no owner, so switching the object off does not stop the countdown.
void Object::DestroyAfter(float seconds) { RoutineTask::Start(nullptr, DestroyLater(this, seconds)); }

void Object::DestroyChildren() {
  // Destroy just queues, so the list does not change during the loop.
  for (Object* child : children_) child->Destroy();
}

void Object::Adopt(std::unique_ptr<Component> component, bool updates, bool lateUpdates) {
  component->object_ = this;
  component->id_ = Lifecycle::NextId();
  component->updates_ = updates;
  component->lateUpdates_ = lateUpdates;
  // Refresh may run OnCreate and OnEnable within this call, so the owner, id and flags must be set
  // by now.
  Lifecycle::Refresh(*components_.emplace_back(std::move(component)));
}

BuildScope::BuildScope() { Lifecycle::BeginBuild(); }
BuildScope::~BuildScope() { Lifecycle::EndBuild(); }
