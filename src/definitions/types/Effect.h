#pragma once

#include <string>
#include <utility>

// A visual effect by the name of its file below assets/effects, such as "skills/aura". Nothing is loaded until ParticleManager shows
// it; an empty one is "no effect".
class Effect {
 public:
  Effect() = default;
  explicit Effect(std::string name) : name_(std::move(name)) {}

  const std::string& Name() const { return name_; }
  explicit operator bool() const { return !name_.empty(); }
  bool operator==(const Effect&) const = default;

 private:
  std::string name_;
};
