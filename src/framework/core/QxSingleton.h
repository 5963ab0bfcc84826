#pragma once

#include <memory>

#include "engine/core/Engine.h"

// A plain object of which there is one, made and initialised at its first use and kept as long as the engine.
template <class T>
class QxSingleton {
 public:
  virtual ~QxSingleton() = default;

  static T& Singleton() {
    if (!instance_) {
      instance_ = std::make_unique<T>();
      Engine::AtShutdown([] { instance_.reset(); });
      static_cast<QxSingleton&>(*instance_).OnInitialize();
    }
    return *instance_;
  }
  static bool HasBeenInitialized() { return instance_ != nullptr; }
  static void Initialize() { Singleton(); }

 protected:
  virtual void OnInitialize() {}

 private:
  static inline std::unique_ptr<T> instance_;
};
