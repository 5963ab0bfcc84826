#include "skills/abilities/ModifyTownArcherArrow.h"

#include "battle/damage/DamageData.h"
#include "definitions/abilities/DataTypeBullet.h"
#include "definitions/random/RandomSystemSeed.h"
#include "engine/math/Numbers.h"

namespace {

void MakeBomb(DataTypeBullet& bullet) {
  bullet.targetDamage = TargetDamage::AreaTarget;
  bullet.bulletRadius = 3;
  bullet.amountTargets = 10;
  // It flies no slower for that: flights take their speed from the bullet's definition.
  bullet.bulletSpeed *= 0.8f;
}

}  // namespace

void ModifyTownArcherArrow::SetArrow(const Arrow& arrow) {
  if (arrow.modArrow != TownArcherModArrow::None) arrow_ = arrow;
}

void ModifyTownArcherArrow::ModArrow(DamageData& hit, DataTypeBullet& bullet) const {
  hit.listDataProc.clear();
  if (!arrow_ || !RandomSystemSeed::Random(SeedType::ModTownArcherArrow, Saturate<int>(arrow_->possibility))) return;

  const float value = arrow_->value;
  const float duration = arrow_->duration;
  const auto enchant = [&](Elements element, DataTypeProc proc, std::string_view picture) {
    hit.damage_element = element;
    hit.listDataProc.push_back(proc);
    bullet.bulletSprite = Sprite(picture);
  };

  switch (arrow_->modArrow) {
    case TownArcherModArrow::Powerful:
      hit.damage_value *= value / 100;
      bullet.bulletSprite = Sprite("bullets/thorn");
      break;
    case TownArcherModArrow::Bomb:
      hit.damage_value *= value / 100 + 1;
      MakeBomb(bullet);
      bullet.bulletSprite = Sprite("bullets/ball");
      break;
    case TownArcherModArrow::Crystal:
      return enchant(Elements::Water, {ProcAttack::Slow, value, duration}, "bullets/arrow-ice");
    case TownArcherModArrow::Crescent:
      return enchant(Elements::Light, {ProcAttack::ManaDrain, value, 0}, "bullets/arrow-bone");
    case TownArcherModArrow::Poison:
      return enchant(Elements::Poison, {ProcAttack::Poison, value, duration}, "bullets/arrow-poison");
    case TownArcherModArrow::Sun:
      return enchant(Elements::Light, {ProcAttack::Stun, 0, duration}, "bullets/orb-light");
    case TownArcherModArrow::Fire:
      return enchant(Elements::Fire, {ProcAttack::MeltArmor, value, duration}, "bullets/arrow-fire");
    case TownArcherModArrow::ChainLighting:
      return enchant(Elements::Thunder, {ProcAttack::ChainLightning, value, 0.3f}, "bullets/arrow-thunder");
    case TownArcherModArrow::None:
      break;
  }
}
