#include "battle/bullets/CloneDataParticleDamage.h"

#include "battle/bullets/ParticleDamageBase.h"
#include "battle/effects/VFXController.h"
#include "battle/effects/VisualParticleController.h"
#include "battle/stats/StatsUnitController.h"
#include "definitions/abilities/DataBullet.h"

void CloneDataParticleDamage::Init(const DataTypeBullet& bullet, StatsUnitController* aimedAt, DamageData hit) {
  isUse = true;
  dataTypeBullet = bullet;
  damageData = std::move(hit);
  target = aimedAt;
  object().localRotation = 0;
  object().SetActive(true);

  const DataBullet& look = *bullet.dataBullet;
  const auto ofElement = look.elementLooks.find(damageData.damage_element);
  const bool hasElementLook = ofElement != look.elementLooks.end();
  if (hasElementLook) dataTypeBullet.bulletSprite = ofElement->second.bulletSprite;
  visualParticleController->SetVFX(*vfxController, hasElementLook ? ofElement->second.bulletVFX : look.bulletVFX);
  visualParticleController->SetRotate(look.isRotate, look.rotateSpeed);
  if (!look.startInFront) visualParticleController->ChangeOrderLayerSprite();
  particleDamageBase->Init();
}

void CloneDataParticleDamage::InitForPool() {
  visualParticleController->ClearVFX(*vfxController);
  visualParticleController->ResetSprite();
  visualParticleController->SetRotate(false, 0);
  isUse = false;
  object().SetActive(false);
}
