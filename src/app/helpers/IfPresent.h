#pragma once

#include <utility>

// Calls a method of a manager, unless this scene has none: IfPresent(&CurrencyStorages::OnPreparePhase).
template <class Manager, class Method, class... Args>
void IfPresent(Method Manager::* method, Args&&... args) {
  Manager* manager = nullptr;
  if constexpr (requires { Manager::instance.Get(); }) {
    manager = Manager::instance;
  } else {
    manager = Manager::Instance;
  }
  if (manager) (manager->*method)(std::forward<Args>(args)...);
}
