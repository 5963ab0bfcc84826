#pragma once

#include <map>
#include <string>

#include "definitions/types/Effect.h"
#include "definitions/types/Enums.h"
#include "definitions/types/SkeletonWeaponData.h"
#include "engine/data/Assets.h"
#include "engine/draw/Sprite.h"
#include "engine/sound/Sound.h"

struct BulletSound {
  Sound startSound;
  Sound moveSound;
  Sound explodeSound;
  Sound hitSound;

  FIELDS(startSound, moveSound, explodeSound, hitSound);
};

struct BulletLook {
  Sprite bulletSprite;
  Effect bulletVFX;

  FIELDS(bulletSprite, bulletVFX);
};

// How a shot flies, looks and sounds. What it does is up to the ability that fires it.
class DataBullet : public Asset {
 public:
  std::string bulletID;
  std::string bulletName;
  float bulletSpeed = 0;
  float bulletArcHeight = 0;
  BulletSound bulletSound;
  Sprite bulletSprite;
  bool isFlipSprite = false;
  Effect bulletVFX;
  // In place of those two for a hit of that element, so that heroes who share an attack can be told apart.
  std::map<Elements, BulletLook> elementLooks;
  SkeletonWeaponData prefabWeapon;
  Effect takeDamageVFX;
  bool isMelee = false;
  bool isRotate = false;
  int rotateSpeed = 0;
  bool startInFront = false;

  FIELDS(bulletID, bulletName, bulletSpeed, bulletArcHeight, bulletSound, bulletSprite, isFlipSprite, bulletVFX, elementLooks, prefabWeapon,
         takeDamageVFX, isMelee, isRotate, rotateSpeed, startInFront);
};
