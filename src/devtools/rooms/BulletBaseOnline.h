#pragma once

#include "engine/draw/Drawable.h"

class UnitBaseOnline;

// A shot of the real-time battle. It flies, and tells of its hits, only in the game of its shooter.
class BulletBaseOnline : public Drawable {
 public:
  Ref<UnitBaseOnline> owner;
  // The one that it hits, or the middle of the area.
  Ref<Object> target;
  float bulletSpeed = 0;
  float bulletArcHeight = 0;
  float bulletRadius = 0;
  bool isGround = false;

  BulletBaseOnline() { sorting.layer = SortingLayer::Foreground; }

  void OnCreate() override;
  // Its reach, while the inspector is open.
  void Draw(Painter& painter) override;
  // Sets off, if it has a target and its owner is this game's.
  void InitializeBullet();

 private:
  Routine BulletMoving(Vec2 startPos, Vec2 targetPos);
  virtual void UnitDetect() = 0;
};

// Hits its target, unless that has left the place.
class SingleBulletOnline : public BulletBaseOnline {
  void UnitDetect() override;
};

// Hits all of the other side where it lands.
class AOEBulletOnline : public BulletBaseOnline {
  void UnitDetect() override;
};
