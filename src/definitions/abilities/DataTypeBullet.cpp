/*
 * Flattens an ability's BulletSet and the bullet definition behind it into one shot, whose fields
 * can then be altered without touching either source.
 */
#include "definitions/abilities/DataTypeBullet.h"

DataTypeBullet DataTypeBullet::From(const BulletSet& bulletSet) {
  // Designated initialisers must follow the order of the struct's fields, so reordering those
  // means reordering these.
  DataTypeBullet shot{.targetDamage = bulletSet.targetDamage,
                      .bulletRadius = bulletSet.bulletRadius,
                      .repeatRate = bulletSet.repeatRate,
                      .timeToDestroy = bulletSet.timeToDestroy,
                      .amountTargets = bulletSet.amountTargets,
                      .directionAndPosition = bulletSet.bulletSpawn,
                      .isProjectile = bulletSet.isProjectile,
                      .bulletType = bulletSet.bulletType,
                      .dataBullet = bulletSet.dataBullet};
  // Without a definition the fields below keep their defaults, such as speed 0.
  if (const DataBullet* bullet = bulletSet.dataBullet) {
    shot.bulletID = bullet->bulletID;
    shot.bulletSpeed = bullet->bulletSpeed;
    shot.bulletArcHeight = bullet->bulletArcHeight;
    shot.startSound = bullet->bulletSound.startSound;
    shot.moveSound = bullet->bulletSound.moveSound;
    shot.explodeSound = bullet->bulletSound.explodeSound;
    shot.hitSound = bullet->bulletSound.hitSound;
    shot.bulletSprite = bullet->bulletSprite;
    shot.isMelee = bullet->isMelee;
  }
  return shot;
}

// Only the type changes; dataBullet still points to the same definition.
DataTypeBullet DataTypeBullet::CopyAsNormal() const {
  DataTypeBullet copy = *this;
  copy.bulletType = BulletType::Normal;
  return copy;
}
