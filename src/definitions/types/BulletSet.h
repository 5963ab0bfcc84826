#pragma once

#include "definitions/types/Enums.h"
#include "engine/data/Assets.h"

class DataBullet;

// How one ability uses a bullet. What the bullet looks like and how fast it flies is its own business.
struct BulletSet {
  OptionalAsset<const DataBullet> dataBullet;
  float bulletRadius = 0;
  int amountTargets = 0;
  TargetDamage targetDamage = TargetDamage::SingleTarget;
  DirectionAndPosition bulletSpawn = DirectionAndPosition::OverHead;
  bool isProjectile = false;
  BulletType bulletType = BulletType::Normal;
  float repeatRate = 0;
  float timeToDestroy = 0;

  FIELDS(dataBullet, bulletRadius, amountTargets, targetDamage, bulletSpawn, isProjectile, bulletType, repeatRate, timeToDestroy);
};
