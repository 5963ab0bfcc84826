#pragma once

#include <string>

#include "definitions/abilities/DataBullet.h"
#include "definitions/types/BulletSet.h"

// Everything about one shot: a bullet's definition together with what its ability says about it.
struct DataTypeBullet {
  std::string bulletID;
  TargetDamage targetDamage = TargetDamage::SingleTarget;
  float bulletSpeed = 0;
  float bulletArcHeight = 0;
  float bulletRadius = 0;
  float repeatRate = 0;
  float timeToDestroy = 0;
  int amountTargets = 0;
  DirectionAndPosition directionAndPosition = DirectionAndPosition::OverHead;
  Sound startSound;
  Sound moveSound;
  Sound explodeSound;
  Sound hitSound;
  Sprite bulletSprite;  // The definition's, unless the shooter swaps it, as archers do for their special arrows.
  bool isProjectile = false;
  BulletType bulletType = BulletType::Normal;
  bool isMelee = false;
  const DataBullet* dataBullet = nullptr;

  static DataTypeBullet From(const BulletSet& bulletSet);

  // The same shot as one that hits once: it neither pierces nor lingers.
  DataTypeBullet CopyAsNormal() const;
};
