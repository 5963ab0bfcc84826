#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>
#include <vector>

#include "engine/core/Log.h"
#include "engine/core/Ref.h"

// A list of handlers, called in the order in which they were added. Raising walks a snapshot: a handler added meanwhile waits for the
// next time, one that is removed meanwhile is still called. Handlers of dead owners are skipped and forgotten, so nobody has to
// unsubscribe, and an error in one handler does not reach the others.
template <class... Args>
class Event {
 public:
  // A method is held once for each owner: adding it again keeps its place.
  template <class Owner, class Method>
    requires std::is_member_function_pointer_v<Method>
  void Add(Owner* owner, Method method) {
    const Ref<const Tracked> tracked = Track(owner);
    const MethodKey key = KeyOf(method);
    if (Holds(tracked, key)) return;
    Push({tracked, true, key, [owner, method](Args... args) { (owner->*method)(args...); }});
  }

  // A function that lives as long as `owner`. Functions cannot be compared, so each call adds one more.
  void Add(const Tracked* owner, std::function<void(Args...)> handler) { Push({owner, true, {}, std::move(handler)}); }

  // A function that lives as long as the event.
  void Add(std::function<void(Args...)> handler) { Push({nullptr, false, {}, std::move(handler)}); }

  template <class Owner, class Method>
  void Remove(Owner* owner, Method method) {
    const Tracked* tracked = Track(owner);
    const MethodKey key = KeyOf(method);
    if (Holds(tracked, key)) std::erase_if(Edit(), [&](const Handler& h) { return h.owner == tracked && h.method == key; });
  }

  void RemoveAll(const Tracked* owner) {
    if (handlers_) std::erase_if(Edit(), [&](const Handler& h) { return h.owned && h.owner == owner; });
  }

  void Clear() { handlers_.reset(); }

  // The handlers that would be called now.
  size_t Count() const {
    size_t count = 0;
    if (handlers_)
      for (const Handler& handler : *handlers_) count += !handler.IsDead();
    return count;
  }

  void Raise(Args... args) const {
    const std::shared_ptr<const List> snapshot = handlers_;
    if (!snapshot) return;
    for (const Handler& handler : *snapshot) {
      if (handler.IsDead()) continue;
      const Tracked* owner = handler.owner;
      Guard("event handler", owner ? &typeid(*owner) : nullptr, [&] { handler.call(args...); });
    }
  }

 private:
  using MethodKey = std::array<std::byte, sizeof(void (Tracked::*)())>;

  struct Handler {
    Ref<const Tracked> owner;
    bool owned;
    MethodKey method;
    std::function<void(Args...)> call;

    bool IsDead() const { return owned && !owner; }
  };
  using List = std::vector<Handler>;

  template <class Owner>
  static const Tracked* Track(Owner* owner) {
    return &dynamic_cast<const Tracked&>(*owner);
  }

  template <class Method>
  static MethodKey KeyOf(Method method) {
    static_assert(sizeof(Method) == sizeof(MethodKey));
    MethodKey key;
    std::memcpy(key.data(), &method, sizeof method);
    return key;
  }

  bool Holds(const Tracked* owner, const MethodKey& method) const {
    if (handlers_)
      for (const Handler& handler : *handlers_)
        if (handler.owner == owner && handler.method == method) return true;
    return false;
  }

  // The list is copied only when it is changed while it is being raised.
  List& Edit() {
    if (handlers_.use_count() != 1) handlers_ = handlers_ ? std::make_shared<List>(*handlers_) : std::make_shared<List>();
    return *handlers_;
  }

  void Push(Handler handler) {
    if (!handler.call) return;
    List& list = Edit();
    std::erase_if(list, [](const Handler& h) { return h.IsDead(); });
    list.push_back(std::move(handler));
  }

  std::shared_ptr<List> handlers_;
};
