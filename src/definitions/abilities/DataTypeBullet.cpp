#include "definitions/abilities/DataTypeBullet.h"

DataTypeBullet DataTypeBullet::From(const BulletSet& bulletSet) {
  DataTypeBullet shot{.targetDamage = bulletSet.targetDamage,
                      .bulletRadius = bulletSet.bulletRadius,
                      .repeatRate = bulletSet.repeatRate,
                      .timeToDestroy = bulletSet.timeToDestroy,
                      .amountTargets = bulletSet.amountTargets,
                      .directionAndPosition = bulletSet.bulletSpawn,
                      .isProjectile = bulletSet.isProjectile,
                      .bulletType = bulletSet.bulletType,
                      .dataBullet = bulletSet.dataBullet};
  if (const DataBullet* bullet = bulletSet.dataBullet) {
    shot.bulletID = bullet->bulletID;
    shot.bulletNameS = bullet->bulletName;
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

DataTypeBullet DataTypeBullet::Preset(BulletName name) {
  DataTypeBullet shot{.bulletName = name, .timeToDestroy = 0.3f, .directionAndPosition = DirectionAndPosition::OnTarget};
  const auto hitsOne = [&](float radius) { shot.bulletRadius = radius, shot.amountTargets = 1; };
  const auto hitsArea = [&](float radius) { shot.bulletRadius = radius, shot.targetDamage = TargetDamage::AreaTarget; };
  const auto flies = [&](float speed, float arcHeight) {
    shot.bulletSpeed = speed;
    shot.bulletArcHeight = arcHeight;
    shot.directionAndPosition = DirectionAndPosition::OnHero;
  };
  switch (name) {
    case BulletName::None:
      return {};
    case BulletName::Melee:
      hitsOne(0.5f), shot.delayDamage = 0.1f;
      break;
    case BulletName::Arrow:
      hitsOne(0.7f), flies(10, 1.5f);
      break;
    case BulletName::Magic:
      hitsArea(1.3f), flies(7, 3);
      break;
    case BulletName::AreaPoint:
      hitsArea(2);
      break;
    case BulletName::TargetPoint:
      hitsOne(1);
      break;
    case BulletName::OverTime:
      hitsArea(2), shot.repeatRate = 0.3f, shot.timeToDestroy = 5;
      break;
  }
  return shot;
}

DataTypeBullet DataTypeBullet::CopyAsNormal() const {
  DataTypeBullet copy = *this;
  copy.bulletNameS.clear();
  copy.bulletType = BulletType::Normal;
  return copy;
}
