#pragma once

#include <optional>
#include <vector>

#include "engine/core/Component.h"
#include "engine/math/Color.h"
#include "framework/core/Delegates.h"
#include "framework/time/TimeSpace.h"

// The base of objects that the framework drives. It keeps its timers in one time space and drops them when its pool takes it back. Its
// coordinates are its own until they are projected onto the object.
class QxObject : public Component {
 public:
  // Writing a coordinate moves the object at once.
  bool AutoProjection = false;
  TimeSpaceType timeSpaceType = TimeSpaceType::Game;

  void OnCreate() override { Mirrored(); }

  virtual float GetX() { return Mirrored().x; }
  virtual float GetY() { return Mirrored().y; }
  virtual void SetX(float x);
  virtual void SetY(float y);
  Vec2 Position() { return Mirrored(); }
  virtual void Project() { object().localPosition = {GetX(), GetY()}; }

  // A derived class hands the colour on to its picture.
  virtual Color GetColor() const { return color_; }
  virtual void SetColor(Color color) { color_ = color; }
  virtual float GetScale() const { return object().localScale.x; }
  virtual void SetScale(float scale) { object().localScale = {scale, scale}; }
  // Clockwise.
  float RotationByRadians() const;
  void SetRotationByRadians(float radians);

  // For its pool.
  void InitializeDelegates();
  virtual void OnActivate() { delegateList_.clear(); }
  virtual void OnDeactivate() { RemoveAllTimers(); }
  virtual void Terminate() { RemoveAllTimers(); }
  // Back into its pool; without one it is only switched off.
  void Deactivate();

  float DeltaTime() const;
  void AddTimer(const Qx::VoidDelegate& timeDelegate, float gapInSeconds, int repeatCount);
  void AddFlash(const Qx::VoidDelegate& flashOn, Qx::VoidDelegate flashOff, float gap, int timesToFlash, Qx::VoidDelegate onComplete = {});
  void RemoveTimerOrFlash(const Qx::VoidDelegate& timeDelegate);
  void RemoveAllTimers();

 private:
  Vec2& Mirrored() { return position_ ? *position_ : position_.emplace(object().localPosition); }
  void Remember(const Qx::VoidDelegate& timeDelegate);

  std::optional<Vec2> position_;
  Color color_;
  std::vector<Qx::VoidDelegate> delegateList_;
};
