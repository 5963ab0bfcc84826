#pragma once

#include <utility>

// Calls a method of a manager, unless this scene has none: IfPresent(&CurrencyStorages::OnPreparePhase).
template <class Manager, class Method, class... Args>
void IfPresent(Method Manager::*method, Args&&... args) {
  if (Manager* manager = Manager::Instance) (manager->*method)(std::forward<Args>(args)...);
}
