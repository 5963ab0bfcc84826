#pragma once

#include <array>
#include <cstring>
#include <functional>
#include <memory>

#include "engine/core/Ref.h"

class QxSequenceCommand;

// The framework is a toolkit that stands beside the game's own services and needs nothing but the engine.
namespace Qx {

// A callback that can be compared, so that a timer is stopped by naming its callback again. Two are equal when they bind the same method
// to the same target; one that is made from a function equals only its copies. It does nothing once its target is gone.
class VoidDelegate {
 public:
  VoidDelegate() = default;

  template <std::derived_from<Tracked> Target, class Base>
  VoidDelegate(Target* target, void (Base::*method)(), const char* name = "")
      : name_(name), identity_(static_cast<const Tracked*>(target)), target_(target), call_([target, method] { (target->*method)(); }) {
    static_assert(sizeof method == sizeof method_);
    std::memcpy(method_.data(), &method, sizeof method);
  }

  template <std::invocable Function>
    requires(!std::same_as<Function, VoidDelegate>)
  VoidDelegate(Function function, const char* name = "")
      : name_(name), token_(std::make_shared<Tracked>()), identity_(token_.get()), target_(token_.get()), call_(std::move(function)) {}

  explicit operator bool() const { return target_; }
  void operator()() const {
    if (target_) call_();
  }
  // A new target at the address of a dead one is another.
  bool operator==(const VoidDelegate& other) const {
    return identity_ == other.identity_ && method_ == other.method_ && target_.Get() == other.target_.Get();
  }

  const char* Name() const { return name_; }
  size_t Hash() const { return std::hash<const void*>()(identity_) ^ method_[0]; }

 private:
  const char* name_ = "";
  std::shared_ptr<const Tracked> token_;
  const void* identity_ = nullptr;
  Ref<const Tracked> target_;
  std::array<size_t, 2> method_{};
  std::function<void()> call_;
};

using FloatDelegate = std::function<void(float value)>;
using IntDelegate = std::function<void(int value)>;
using SeqComDelegate = std::function<void(QxSequenceCommand&)>;

}  // namespace Qx

// A method of this object as a callback, with its name for the list of timers.
#define QX_METHOD(method) Qx::VoidDelegate(this, &std::remove_pointer_t<decltype(this)>::method, #method)
