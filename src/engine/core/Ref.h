#pragma once

#include <concepts>
#include <cstddef>
#include <cstdint>
#include <stdexcept>

// Thrown when a missing object is used. The engine catches and reports it: a safety net, not a way to skip a call.
struct MissingObject : std::logic_error {
  using std::logic_error::logic_error;
};

// Whatever a Ref can point at, and what can own event handlers and tweens: objects, components, and any plain class that derives from
// this. Each living one holds a slot in a table; the slot's generation changes when it dies, which is all that a Ref has to look at.
// A copy is a new individual. Main thread only.
class Tracked {
 public:
  Tracked();
  Tracked(const Tracked&) : Tracked() {}
  Tracked& operator=(const Tracked&) { return *this; }
  virtual ~Tracked();

  // How many there are, for finding leaks.
  static size_t LivingCount();

 private:
  template <class>
  friend class Ref;

  [[noreturn]] static void ThrowMissing(const char* signature);
  static const uint32_t* generations_;

  uint32_t slot_;
};

// The only way to keep hold of an object: it reads as missing (null) once the object is gone. It converts to and from a plain pointer,
// which is what functions take and return. `T` may be merely declared, and may be an interface that a Tracked class implements.
template <class T>
class Ref {
 public:
  constexpr Ref() = default;
  constexpr Ref(std::nullptr_t) {}

  template <class U>
    requires std::convertible_to<U*, T*>
  Ref(U* target) {
    if (!target) return;
    const Tracked* tracked;
    if constexpr (std::derived_from<U, Tracked>) {
      tracked = target;
    } else {
      tracked = &dynamic_cast<const Tracked&>(*target);
    }
    target_ = target;
    slot_ = tracked->slot_;
    generation_ = Tracked::generations_[slot_];
  }

  template <class U>
    requires(!std::same_as<U, T> && std::convertible_to<U*, T*>)
  Ref(const Ref<U>& other) : target_(other.Get()), slot_(other.slot_), generation_(other.generation_) {}

  T* Get() const { return target_ && Tracked::generations_[slot_] == generation_ ? target_ : nullptr; }
  operator T*() const { return Get(); }
  T& operator*() const { return *operator->(); }
  T* operator->() const {
    T* target = Get();
    if (!target) [[unlikely]]
      Tracked::ThrowMissing(__PRETTY_FUNCTION__);
    return target;
  }

 private:
  template <class>
  friend class Ref;

  T* target_ = nullptr;
  uint32_t slot_ = 0;
  uint32_t generation_ = 0;
};
